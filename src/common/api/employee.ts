import { get } from './call'

/** Staff files. */
export const employeeCalls = {
  user: {
    getEmployeeList: get('/home/getEmployeeList'),
    getEmployeeById: get('/home/getEmployeeById'),
  },
}
