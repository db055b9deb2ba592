namespace FleetClient;

/// <summary>The reconnect panel keeps nothing.</summary>
public sealed class ReconnectCtrl : BaseCtrlSingleton<ReconnectCtrl>;
