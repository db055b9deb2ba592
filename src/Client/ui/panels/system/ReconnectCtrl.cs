namespace FleetClient;

/// <summary>Controller of the reconnect panel. Stores nothing.</summary>
public sealed class ReconnectCtrl : BaseCtrlSingleton<ReconnectCtrl>;
