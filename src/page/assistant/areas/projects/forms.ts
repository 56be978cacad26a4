/*
 * Describes the card on which a project is added: where it is posted, which texts label it and
 * which fields it shows.
 */
import { defineForms } from '../../model/form'
import { PROJECTS } from './intents'

/**
 * Only the name is required. Aliases give a date field further names, so `due` or `endDate` both
 * stand for `endsOn`.
 */
export const PROJECTS_FORMS = defineForms(PROJECTS, {
  'projects.projects.create': {
    call: 'projects.create',
    route: { method: 'POST', path: '/projects' },
    nameField: 'name',
    buttonKey: 'projects.action.add',
    saveKey: 'common.save',
    fields: [
      { name: 'name', type: 'text', labelKey: 'projects.field.name', required: true, maxLength: 200 },
      { name: 'code', type: 'text', labelKey: 'projects.field.code', maxLength: 20 },
      { name: 'startsOn', type: 'date', labelKey: 'projects.field.startsOn', aliases: ['start', 'startDate'] },
      { name: 'endsOn', type: 'date', labelKey: 'projects.field.endsOn', aliases: ['end', 'endDate', 'due'] },
    ],
  },
})
