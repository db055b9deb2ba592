/*
 * Plays the visitor battle from the dungeon list to the settlement and back, by clicking the real
 * buttons. The test waits for each panel or state before it goes on, because clicks and damage
 * take effect only after some frames. The stars are read from the battle panel, and the reward
 * from the settlement's text.
 */
using FleetClient.Tests.Lobby;

namespace FleetClient.Tests.Battles;

/// <summary>Event battle that awards stars for the damage done to a single enemy, the visitor.</summary>
public sealed class VisitorTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    [Fact]
    public void DamageToTheVisitorEarnsStarsAndRewards()
    {
        lobby.Local.ReportBattles();
        LobbyRig.Run("require('Core/Panels').open(PanelIdEnum.DungeonList)");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
        LobbyRig.Find<ButtonCus>(PanelIdEnum.DungeonList, "btnVisitor").Click();
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        Assert.Equal(1, CountStars());

        // Single also checks that the enemy camp consists of one ship, so all the damage counted
        // here is done to it.
        var visitor = Assert.Single(SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)!);
        var halfHealth = visitor.GetMaxHp(SPHpTypeEnum.StructureHp) / 2;
        visitor.SetCurHp(SPHpTypeEnum.StructureHp, halfHealth, false);
        lobby.WaitUntil(static () => CountStars() >= 3);

        LobbyRig.Find<ButtonCus>(PanelIdEnum.Battle, "BtnEscBattle").Click();
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Battle, "BtnEscBattleYes").Click();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement)
            && LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtAlloy").Text == "600");
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnBack").Click();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DungeonList));
    }

    /// <summary>
    /// A star counts as soon as its light is partly filled, so the result can be higher than the
    /// number of full stars.
    /// </summary>
    private static int CountStars() => Enumerable.Range(1, 5).Count(static star =>
        LobbyRig.Find<ImageCus>(PanelIdEnum.Battle, $"StarLight{star}").FillAmount > 0);
}
