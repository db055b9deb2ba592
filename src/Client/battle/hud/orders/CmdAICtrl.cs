
/*
 * Binds the base menu to battle styles by casting its orders 1 to 4 to and from
 * BattleStyleTypeEnum; order 0 marks no item.
 */
namespace FleetClient;

/// <summary>Menu for the battle style of ships.</summary>
public sealed class CmdAICtrl : CmdCtrlBase
{
    public CmdAICtrl(UIReference? uiRef)
        : base(uiRef, "AI", "AICtrltBtn", 4, TextIdDefine.Id_CmdAICtrl_Text_0) => RefreshState();

    protected override int GetOrder(Spaceship ship) => (int)ship.GetBattleStyleType();

    protected override void ApplyOrder(Spaceship ship, int order) => ship.SetBattleStyleType((BattleStyleTypeEnum)order);
}
