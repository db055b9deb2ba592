
namespace FleetClient;

/// <summary>Menu for the battle style of ships.</summary>
public sealed class CmdAICtrl : CmdCtrlBase
{
    public CmdAICtrl(UIReference? uiRef)
        : base(uiRef, "AI", "AICtrltBtn", 4, TextIdDefine.Id_CmdAICtrl_Text_0) => RefreshState();

    protected override int OrderOf(Spaceship ship) => (int)ship.GetBattleStyleType();

    protected override void Give(Spaceship ship, int order) => ship.SetBattleStyleType((BattleStyleTypeEnum)order);
}
