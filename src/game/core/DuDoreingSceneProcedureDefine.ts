/**
 * The procedures of the game scene. Each controls a phase of the game, such as the hall or a room, and only one of them
 * runs at a time.
 */
export enum DuDoreingSceneProcedureDefine {
  // in the hall
  PROCEDURE_WORLDINIT = 'DuDoreingSceneProcedureDefine.PROCEDURE_WORLDINIT',
  PROCEDURE_WORLDLOADING = 'DuDoreingSceneProcedureDefine.PROCEDURE_WORLDLOADING',
  PROCEDURE_WORLDMAIN = 'DuDoreingSceneProcedureDefine.PROCEDURE_WORLDMAIN',
  PROCEDURE_WORLDREADYENTERROOM = 'DuDoreingSceneProcedureDefine.PROCEDURE_WORLDREADYENTERROOM',
  PROCEDURE_WORLDRECONNECT = 'DuDoreingSceneProcedureDefine.PROCEDURE_WORLDRECONNECT',
  // in a room
  PROCEDURE_ROOMINIT = 'DuDoreingSceneProcedureDefine.PROCEDURE_ROOMINIT',
  PROCEDURE_ROOMLOADING = 'DuDoreingSceneProcedureDefine.PROCEDURE_ROOMLOADING',
  PROCEDURE_ROOMREADY = 'DuDoreingSceneProcedureDefine.PROCEDURE_ROOMREADY',
  PROCEDURE_ROOMMAIN = 'DuDoreingSceneProcedureDefine.PROCEDURE_ROOMMAIN',
  PROCEDURE_ROOMREADYENTERWORLD = 'DuDoreingSceneProcedureDefine.PROCEDURE_ROOMREADYENTERWORLD',
  PROCEDURE_ROOMRECONNECT = 'DuDoreingSceneProcedureDefine.PROCEDURE_ROOMRECONNECT',
  // back to the login
  PROCEDURE_READYLEAVEFISHING = 'DuDoreingSceneProcedureDefine.PROCEDURE_READYLEAVEFISHING',
}
