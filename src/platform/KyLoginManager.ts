export class KyLoginManager {
  OnUpdate(_dt: number) {}
}
