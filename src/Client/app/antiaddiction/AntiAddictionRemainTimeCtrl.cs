namespace FleetClient;

/// <summary>The panel asks <see cref="AntiAddictionManager2"/> for all that it shows, so this keeps nothing.</summary>
public sealed class AntiAddictionRemainTimeCtrl : BaseCtrlSingleton<AntiAddictionRemainTimeCtrl>;
