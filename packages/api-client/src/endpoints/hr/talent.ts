/*
 * Covers recruitment, onboarding, performance reviews and training. Recruitment and training each
 * pair two lists with a matching create call, so reading and creating share a URL and differ by
 * verb. Applications, onboarding tasks and reviews also have a step that moves an existing record
 * on.
 */
import type { Transport } from '../../request'
import { toQuery } from '../../to-query'
import { type Id, path } from '../path'
import { shapes } from '../shapes'
import { verbs } from '../verbs'

export function hrTalentEndpoints(transport: Transport) {
  const { get, post } = verbs(transport)
  const { collection } = shapes(transport)
  return {
    recruitment: {
      vacancies: (request: object = {}) => get('/hr/recruitment/vacancies', toQuery(request)),
      createVacancy: (body: object) => post('/hr/recruitment/vacancies', body),
      applications: (request: object = {}) => get('/hr/recruitment/applications', toQuery(request)),
      createApplication: (body: object) => post('/hr/recruitment/applications', body),
      // The caller supplies today as well as the stage; no clock is read here. Both are strings,
      // so their order matters.
      moveApplication: (id: Id, stage: string, today: string) =>
        post(path`/hr/recruitment/applications/${id}/stage`, { stage, today }),
    },
    onboarding: {
      ...collection('/hr/onboarding', ['list', 'get', 'create']),
      // Both ids are in the URL, the onboarding first and the task second, and no body is sent.
      completeTask: (onboardingId: Id, taskId: Id) =>
        post(path`/hr/onboarding/${onboardingId}/tasks/${taskId}/complete`),
    },
    performance: {
      reviews: (request: object = {}) => get('/hr/performance/reviews', toQuery(request)),
      create: (body: object) => post('/hr/performance/reviews', body),
      // The overall rating is passed at the moment of submitting and is sent without a range check
      // here.
      submit: (id: Id, overallRating: number) => post(path`/hr/performance/reviews/${id}/submit`, { overallRating }),
    },
    training: {
      courses: (request: object = {}) => get('/hr/training/courses', toQuery(request)),
      createCourse: (body: object) => post('/hr/training/courses', body),
      enrolments: (request: object = {}) => get('/hr/training/enrolments', toQuery(request)),
      // Who enrols in which course has to be stated in the body, since the URL names neither.
      enrol: (body: object) => post('/hr/training/enrolments', body),
    },
  }
}
