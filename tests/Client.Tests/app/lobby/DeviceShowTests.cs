using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Lobby;

/// <summary>Short battles that show what devices do, over the lobby.</summary>
public sealed class DeviceShowTests : IDisposable
{
    private readonly LobbyRig lobby = new();
    private bool hasEnded;
    private int hits;

    public DeviceShowTests()
    {
        BattleEvents.DeviceShowEnded.Listen(End);
        BattleEvents.Damage.Listen(Count);
    }

    private static List<Spaceship> Targets => SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)!;

    public void Dispose()
    {
        BattleEvents.DeviceShowEnded.Listen(End, isAdd: false);
        BattleEvents.Damage.Listen(Count, isAdd: false);
        lobby.Dispose();
    }

    /// <summary>The main gun sinks a ship, which is there again when the player wants to see it once more.</summary>
    [Fact]
    public void ADeviceIsShownUntilThePlayerHasSeenEnough()
    {
        LuaCallFunc.ShowSkillPreview(1101, (int)SkillPreviewEnum.DeviceInfo);
        lobby.Until(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        SeeHits();
        Assert.Contains(Targets, static ship => !ship.IsExist());
        LobbyRig.Find<ButtonCus>(PanelIdEnum.SkillPreview, "BtnOn").Click();
        lobby.Run(0.1f);
        Assert.All(Targets, static ship => Assert.True(ship.IsExist()));
        SeeHits();
        Leave();

        // Nobody waits for a battle that comes too late.
        LuaCallFunc.ShowSkillPreview(1002, (int)SkillPreviewEnum.DeviceInfo);
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.SkillPreview));
        Leave();
        lobby.Run(0.5f);
        Assert.False(BattleLoadManager.Instance.IsEnterBattle());
    }

    /// <summary>Each device is launched and seen, wherever the show before was left.</summary>
    [Fact]
    public void AnotherDeviceTakesThePlaceOfTheFirst()
    {
        // Its panel is still on its way.
        LuaCallFunc.ShowSkillPreview(1101, (int)SkillPreviewEnum.DeviceInfo);
        LuaCallFunc.CloseSkillPreview();
        Assert.False(UIManagerBase.Instance.IsComing(PanelIdEnum.SkillPreview));

        Show(1101);
        lobby.Run(1f);
        Show(1102);
        SeeHits();
        BattleEvents.DeviceShowHides.Raise((int)PanelIdEnum.SkillPreview);
        lobby.Until(static () => !BattleManager.Instance.IsInit);
        Show(1102);
        SeeHits();
        Leave();

        void Show(int deviceId)
        {
            LuaCallFunc.ShowSkillPreview(deviceId, (int)SkillPreviewEnum.DeviceInfo);
            lobby.Until(() => BattleRDataManager.Instance.GetS2CFightEnter()?.deviceId == deviceId
                && BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        }
    }

    /// <summary>A torpedo that goes where the line on the panel leads, in the place that an offer has for it.</summary>
    [Fact]
    public void AnOfferShowsItsDeviceWithinItself()
    {
        LuaCallFunc.ShowSkillPreview(1102, (int)SkillPreviewEnum.Gift68);
        lobby.Until(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        var root = LobbyRig.Find<UiRect>(PanelIdEnum.SkillPreview, "MainRoot");
        Assert.Equal((new Vector2(0f, 0.5f), new Vector2(1350, 144)), (root.AnchorMin, root.AnchoredPosition));
        Assert.False(LobbyRig.Find<ButtonCus>(PanelIdEnum.SkillPreview, "Background").Owner.Active);
        SeeHits();
        Leave();
    }

    private void SeeHits()
    {
        (hits, hasEnded) = (0, false);
        lobby.Until(() => hasEnded);
        Assert.NotEqual(0, hits);
    }

    private void Leave()
    {
        LuaCallFunc.CloseSkillPreview();
        lobby.Until(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.SkillPreview));
        Assert.False(BattleManager.Instance.IsInit);
    }

    private void End() => hasEnded = true;

    private void Count(DamageData damage) => hits++;
}
