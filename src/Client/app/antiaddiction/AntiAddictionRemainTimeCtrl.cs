namespace FleetClient;

/// <summary>Empty: the panel reads everything from <see cref="AntiAddictionManager2"/>.</summary>
public sealed class AntiAddictionRemainTimeCtrl : BaseCtrlSingleton<AntiAddictionRemainTimeCtrl>;
