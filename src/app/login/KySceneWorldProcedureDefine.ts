/** The steps of the login scene. */
export enum KySceneWorldProcedureDefine {
  PROCEDURE_INIT = 1,
  PROCEDURE_MAIN = 2,
  PROCEDURE_LOGIN = 3,
  PROCEDURE_LEAVE = 4,
  PROCEDURE_UPDATE = 5,
  PROCEDURE_NOTICE = 6,
}
