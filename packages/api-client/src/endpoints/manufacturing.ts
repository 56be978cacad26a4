/*
 * Covers production planning, shortages, the shop floor, quality, work orders, boms, work centres,
 * scrap and machines. The object is flat, so similar calls differ by name alone: workOrders lists
 * and workOrder reads one. Steps such as issue, output and finish are separate posts, and their
 * order is not checked here. Filters go through toQuery.
 */
import type { Transport } from '../request'
import { toQuery } from '../to-query'
import { type Id, path } from './path'
import type { ListRequest } from './queries'
import { verbs } from './verbs'

export function manufacturingEndpoints(transport: Transport) {
  const { get, post, patch } = verbs(transport)
  return {
    productionPlan: () => get('/manufacturing/production-plan'),
    // Without an argument this posts {}, so the whole call can be made with no details.
    createPlanWorkOrders: (body: object = {}) => post('/manufacturing/production-plan/work-orders', body),
    planShortages: (request: object = {}) => get('/manufacturing/shortages', toQuery(request)),
    // Reads the shortages of a single work order, whereas planShortages reads a general path with
    // filters.
    workOrderShortages: (id: Id) => get(path`/manufacturing/work-orders/${id}/shortages`),
    draftShortageRequisitions: (body: object = {}) => post('/manufacturing/shortages/requisitions', body),

    shopFloor: (request: object = {}) => get('/manufacturing/shop-floor', toQuery(request)),
    shopFloorSummary: (request: object = {}) => get('/manufacturing/shop-floor/summary', toQuery(request)),
    // The path names just the work order, so the body has to say which act is meant.
    shopFloorAct: (workOrderId: Id, body: object) =>
      post(path`/manufacturing/shop-floor/work-orders/${workOrderId}/acts`, body),

    qualityChecklists: () => get('/manufacturing/quality/checklists'),
    saveQualityChecklist: (body: object) => post('/manufacturing/quality/checklists', body),
    inspections: (request: object = {}) => get('/manufacturing/inspections', toQuery(request)),
    recordInspection: (body: object) => post('/manufacturing/inspections', body),
    // The id is the inspection's and not the work order's. Releasing and scrapping take the same
    // arguments and differ in the last path segment, so the compiler won't notice if the two are
    // swapped.
    releaseInspectionHold: (id: Id, reason: string) => post(path`/manufacturing/inspections/${id}/release`, { reason }),
    scrapInspectionHold: (id: Id, reason: string) => post(path`/manufacturing/inspections/${id}/scrap`, { reason }),

    dashboard: () => get('/manufacturing/dashboard'),
    dashboardSchedule: () => get('/manufacturing/dashboard/schedule'),

    workOrders: (request: object = {}) => get('/manufacturing/work-orders', toQuery(request)),
    workOrder: (id: Id) => get(path`/manufacturing/work-orders/${id}`),
    raiseWorkOrder: (body: object) => post('/manufacturing/work-orders', body),
    // Issue, finish and cancel carry no body, just the id in the path; receiveOutput can carry
    // details and falls back to {}.
    issueWorkOrder: (id: Id) => post(path`/manufacturing/work-orders/${id}/issue`),
    receiveOutput: (id: Id, body: object = {}) => post(path`/manufacturing/work-orders/${id}/output`, body),
    finishWorkOrder: (id: Id) => post(path`/manufacturing/work-orders/${id}/finish`),
    cancelWorkOrder: (id: Id) => post(path`/manufacturing/work-orders/${id}/cancel`),
    productionRuns: (id: Id) => get(path`/manufacturing/work-orders/${id}/runs`),

    boms: (request: object = {}) => get('/manufacturing/bom', toQuery(request)),
    bom: (id: Id) => get(path`/manufacturing/bom/${id}`),
    createBom: (body: object) => post('/manufacturing/bom', body),
    jobSheet: (workOrderId: Id, language?: string) =>
      get(path`/manufacturing/work-orders/${workOrderId}/job-sheet`, { language }),
    // Takes the same arguments as jobSheet but asks for the PDF, so it needs the Blob type and the
    // binary option together.
    jobSheetPdf: (workOrderId: Id, language?: string) =>
      get<Blob>(path`/manufacturing/work-orders/${workOrderId}/job-sheet/pdf`, { language }, { binary: true }),
    // A bom is retired by a post; there is no call here that deletes one.
    retireBom: (id: Id) => post(path`/manufacturing/bom/${id}/retire`),

    // The switch is taken out before toQuery sees the rest, then added as '1' when it is exactly
    // true. So { includeInactive: false } leaves no such key in the query. Note that the path is
    // spelled work-centers, unlike the method names.
    workCentres: ({ includeInactive, ...request }: ListRequest<{ includeInactive?: boolean }> = {}) =>
      get('/manufacturing/work-centers', {
        ...toQuery(request),
        ...(includeInactive === true && { includeInactive: '1' }),
      }),
    workCentre: (id: Id, request: object = {}) => get(path`/manufacturing/work-centers/${id}`, toQuery(request)),
    createWorkCentre: (body: object) => post('/manufacturing/work-centers', body),
    // The changes form the body and the third argument forms the query, so the two must not be
    // mixed. The request takes the same route through toQuery as in workCentre.
    updateWorkCentre: (id: Id, changes: object, request: object = {}) =>
      patch(path`/manufacturing/work-centers/${id}`, changes, { query: toQuery(request) }),

    rawMaterials: () => get('/manufacturing/materials'),
    scrap: (request: object = {}) => get('/manufacturing/scrap', toQuery(request)),
    // Scrap is reported under its work order but read back through scrap, which has a path of its
    // own.
    reportScrap: (workOrderId: Id, body: object) => post(path`/manufacturing/work-orders/${workOrderId}/scrap`, body),
    costing: (request: object = {}) => get('/manufacturing/costing', toQuery(request)),

    machines: () => get('/manufacturing/machines'),
    machine: (id: Id) => get(path`/manufacturing/machines/${id}`),
    createMachine: (body: object) => post('/manufacturing/machines', body),
    // Machines are changed by a post to the record's path, where work centres use a patch.
    updateMachine: (id: Id, changes: object) => post(path`/manufacturing/machines/${id}`, changes),
    // Stopping requires a reason in the body; starting again takes just the id.
    stopMachine: (id: Id, reason: string) => post(path`/manufacturing/machines/${id}/stop`, { reason }),
    startMachine: (id: Id) => post(path`/manufacturing/machines/${id}/start`),
  }
}
