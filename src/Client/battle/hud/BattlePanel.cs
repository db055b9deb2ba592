namespace FleetClient;

/// <summary>What the player sees over a battle.</summary>
[NativePanel(PanelIdEnum.Battle)]
public sealed class BattlePanel(PanelContainer container) : BasePanelSingleton<BattlePanel>(container);
