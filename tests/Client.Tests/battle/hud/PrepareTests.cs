/*
 * Tests the preparation phase, in which the player arranges ships before the fight. Begin starts a
 * battle from the lobby and waits until ships can be placed; only then may a test read the ships
 * or touch the screen. The tests drive the real battle panel with touches and button clicks, then
 * end the phase through PreparedEnd or a retreat and check what carries over into the fight.
 */
using System.Numerics;
using FleetClient.Tests.Lobby;
using FleetEngine;
using static FleetClient.Tests.Battles.BattleTouchRig;

namespace FleetClient.Tests.Battles;

/// <summary>Placing ships by touch before a battle that was started in the lobby.</summary>
public sealed class PrepareTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    [Fact]
    public void PlacedShipKeepsItsPositionWhenTheFightBegins()
    {
        Begin();
        var ship = Own[0];
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        lobby.Touch(new Vector2(1, 1));
        lobby.LiftFinger();
        Assert.False(LobbyRig.Find<UIReference>(PanelIdEnum.Battle, "SkillCtrlHLG").Owner.Active); // no devices yet

        // Drag far outside the area: the ship stops at its edge.
        var (start, previousPosition) = (ToScreen(ship.Position), ship.Position);
        lobby.Touch(start);
        // Moves in 40 steps of 12 pixels, 480 in all, like a finger that slides and does not jump.
        for (var i = 1; i <= 40; i++)
        {
            lobby.Touch(start + new Vector2(i * 12, 0));
        }

        var records = BattleRDataManager.Instance.m_battleRData!;
        // The flag is set while a finger places or turns a ship, and must be cleared when it
        // lifts.
        Assert.True(records.m_isEmbattleOpering);
        lobby.LiftFinger();
        Assert.False(records.m_isEmbattleOpering);
        var placementArea = records.m_osEmbattleData;
        // The area's position is its centre, so the right edge is half a width further: centre 10
        // and width 200 give 110.
        Assert.Equal(placementArea.Pos.X + placementArea.Width / 2, ship.Position.X, 0.1f);
        // The ship must have moved by more than 10 units; otherwise the edge check would also pass
        // for a ship that had been there from the start.
        Assert.NotEqual(previousPosition.X, ship.Position.X, 10f);

        // A ship can't be placed on another one; a red outline warns of it.
        var startPosition = ship.Position;
        start = ToScreen(startPosition);
        var offset = ToScreen(Own[1].Position) - start;
        lobby.Touch(start);
        // The last step, 20 of 20, ends exactly on the other ship. The outline is read before the
        // finger lifts, because lifting sends the ship back to where it started.
        for (var i = 1; i <= 20; i++)
        {
            lobby.Touch(start + offset * i / 20);
        }

        ship.GetSPOutlineParam(out _, out var outlineColor, out _, out _);
        Assert.Equal(BattleDefine.OutlineColorEnemy, outlineColor);
        lobby.LiftFinger();
        Assert.Equal(startPosition, ship.Position);

        // Pressing the rotation handle without dragging must not block later touches.
        var rotateButton = LobbyRig.Find<ImageCus>(PanelIdEnum.Battle, "BtnRotate").UiRect;
        lobby.Touch(rotateButton.ToScreen(default, UIManagerBase.Instance.UICamera));
        Assert.True(records.m_isEmbattleOpering);
        lobby.LiftFinger();
        Assert.False(records.m_isEmbattleOpering);

        // Dragging it turns the ship towards the finger.
        var position = ship.Position;
        var target = ToScreen(position + new Vector3(100, 0, 100));
        lobby.Touch(rotateButton.ToScreen(default, UIManagerBase.Instance.UICamera));
        // A point halfway makes this a movement across the screen. The target is 100 units away in
        // both X and Z, so the expected heading is the diagonal between the axes.
        lobby.Touch((ToScreen(position) + target) / 2);
        lobby.Touch(target);
        lobby.LiftFinger();
        var heading = ship.Forward;
        Assert.Equal(0f, Vector3.Distance(Vector3.Normalize(new Vector3(1, 0, 1)), heading), 0.05f);

        var goalText = LobbyRig.Find<CanvasGroup>(PanelIdEnum.Battle, "ImgMissionCG");
        Assert.Equal(1f, goalText.Alpha);
        // Ending the phase must change neither place nor heading, which are compared exactly with
        // the values from before.
        ProcessorManager.Instance.PreparedEnd();
        Assert.True(BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        Assert.Equal((position, heading), (ship.Position, ship.Forward));
        Assert.False(SPSelectManager.Instance.HasSelected()); // otherwise the first tap would move it
        lobby.Run(1.5f);
        Assert.Equal(0f, goalText.Alpha);
    }

    [Fact]
    public void RetreatDuringPreparationEndsTheBattle()
    {
        Begin();
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Battle, "BtnEscBattle").Click();
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Battle, "BtnEscBattleYes").Click();
        // The retreat takes time to finish, so the state is checked after 8 seconds.
        lobby.Run(8f);
        Assert.False(BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
    }

    /// <summary>
    /// Ships start fighting one after another. A retreat at that moment applies to all of them, and a selection remains.
    /// </summary>
    [Fact]
    public void OrdersCountWhileTheShipsStartFighting()
    {
        Begin();
        ProcessorManager.Instance.PreparedEnd();
        var ships = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)!;
        // Stops at the moment when one ship already fights. The next check makes sure that another
        // is still preparing, since the test would prove nothing once all had changed over.
        lobby.WaitUntil(() => ships.Exists(static ship => ship.IsInState(SpaceshipStateIdEnum.FightNormal)));
        Assert.Contains(ships, static ship => ship.IsInState(SpaceshipStateIdEnum.Prepare));
        SPSelectManager.Instance.SetOneSelectedSP(ships[0].EntityId);
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Battle, "BtnEscBattle").Click();
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Battle, "BtnEscBattleYes").Click();
        lobby.Run(0.5f);
        Assert.All(ships, static ship => Assert.True(ship.IsInState(SpaceshipStateIdEnum.Retreating)));
        Assert.Equal(ships[0], SPSelectManager.Instance.GetSingleSelectedSP());
    }

    /// <summary>
    /// Starts the battle through the lobby's script. Waiting for the state alone is not enough: the
    /// loading screen must have closed as well before touches are sent.
    /// </summary>
    private void Begin()
    {
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10002, 2)");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare)
            && !UIManagerBase.Instance.IsOpenLoading());
    }
}
