using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Lobby;

/// <summary>Device previews: short battles shown over the lobby.</summary>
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

    /// <summary>The main gun destroys a ship, which is restored for the next preview.</summary>
    [Fact]
    public void DevicePreviewCanBeRepeatedAndClosed()
    {
        Player.Instance.QualityLevel = EQualityLevel.Low;
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Dock, []);
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.Dock));
        LuaCallFunc.ShowSkillPreview(1101, (int)SkillPreviewEnum.DeviceInfo);
        lobby.Until(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        Assert.False(BattleCameraManager.Instance.CameraRootTran!.Owner.GetComponent<PostProcessing>()!.Enabled);
        SeeHits();
        Assert.Contains(Targets, static ship => !ship.IsExist());
        lobby.OpenServerAnew(); // the preview doesn't need it
        LobbyRig.Find<ButtonCus>(PanelIdEnum.SkillPreview, "BtnOn").Click();
        lobby.Run(0.1f);
        Assert.All(Targets, static ship => Assert.True(ship.IsExist()));
        SeeHits();
        Leave();

        // Closing the panel cancels the battle that is still loading.
        LuaCallFunc.ShowSkillPreview(1002, (int)SkillPreviewEnum.DeviceInfo);
        lobby.Until(static () => LobbyRig.IsShown(PanelIdEnum.SkillPreview));
        Leave();
        lobby.Run(0.5f);
        Assert.False(BattleLoadManager.Instance.IsEnterBattle());
    }

    /// <summary>Every preview must show hits, however the previous one ended.</summary>
    [Fact]
    public void SecondDevicePreviewReplacesTheFirst()
    {
        // Close it while its panel is still loading.
        LuaCallFunc.ShowSkillPreview(1101, (int)SkillPreviewEnum.DeviceInfo);
        LuaCallFunc.CloseSkillPreview();
        Assert.False(UIManagerBase.Instance.IsComing(PanelIdEnum.SkillPreview));

        Show(1101);
        lobby.Run(1f);
        Show(1102);
        SeeHits();
        BattleEvents.DeviceShowHideRequested.Raise((int)PanelIdEnum.SkillPreview);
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

    /// <summary>Preview of an aimed torpedo, embedded in an offer's panel.</summary>
    [Fact]
    public void OfferEmbedsTheDevicePreview()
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
