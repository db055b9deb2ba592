/*
 * Plays device previews, which are real battles run by LocalServerManager inside the client, and
 * checks that they can be repeated, replaced, cancelled and embedded. Two listeners record hits
 * and the end of a preview in hasEnded and hitCount, which WaitForHits resets and reads. A preview
 * has both a panel and a battle that load separately, so tests wait for the one they need. Each
 * test closes its last preview with ClosePreview, which also checks that the battle is gone.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Lobby;

/// <summary>Device previews: short battles shown over the lobby.</summary>
public sealed class DeviceShowTests : IDisposable
{
    private readonly LobbyRig lobby = new();
    private bool hasEnded;
    private int hitCount;

    public DeviceShowTests()
    {
        BattleEvents.DeviceShowEnded.Listen(End);
        BattleEvents.Damage.Listen(Count);
    }

    /// <summary>
    /// Read anew on each access, because every preview brings its own ships.
    /// </summary>
    private static List<Spaceship> Targets => SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)!;

    public void Dispose()
    {
        // The events are static and outlive the test, so the listeners have to be removed.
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
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Dock));
        LuaCallFunc.ShowSkillPreview(1101, (int)SkillPreviewEnum.DeviceInfo);
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        // At low quality, the battle camera must do without post-processing.
        Assert.False(BattleCameraManager.Instance.CameraRootTran!.Owner.GetComponent<PostProcessing>()!.Enabled);
        WaitForHits();
        Assert.Contains(Targets, static ship => !ship.IsExist());
        lobby.ClearServerSessions(); // the preview doesn't need it
        LobbyRig.Find<ButtonCus>(PanelIdEnum.SkillPreview, "BtnOn").Click();
        lobby.Run(0.1f);
        // The restart must restore the ships on both sides: in the battle view and in the local
        // server, whose hit points have to match.
        Assert.All(Targets, static ship =>
        {
            Assert.True(ship.IsExist());
            // Zero, not null: the ship must have its health bar back, without any buffs.
            Assert.Equal(0, CountBuffIcons(ship));
            Assert.Equal(
                ship.GetCurHp(SPHpTypeEnum.StructureHp),
                LocalServerManager.Instance.GetShip(ship.EntityId)!.GetCurAttribute(AttributeTypeEnum.SP_StructureHp));
        });
        WaitForHits();
        ClosePreview();

        // Closing the panel cancels the battle that is still loading.
        LuaCallFunc.ShowSkillPreview(1002, (int)SkillPreviewEnum.DeviceInfo);
        // Waits for the panel only, so that the battle is still loading when it is closed.
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.SkillPreview));
        ClosePreview();
        // Gives a battle that wasn't cancelled the time to appear.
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
        // The request to open the panel must be withdrawn at once, without waiting for a frame.
        Assert.False(UIManagerBase.Instance.IsComing(PanelIdEnum.SkillPreview));

        StartPreview(1101);
        lobby.Run(1f);
        // Starts the second preview without closing the first, which is still running.
        StartPreview(1102);
        WaitForHits();
        // Ends the preview by an event instead of CloseSkillPreview; the next one must work after
        // this as well.
        BattleEvents.DeviceShowHideRequested.Raise((int)PanelIdEnum.SkillPreview);
        lobby.WaitUntil(static () => !BattleManager.Instance.IsInit);
        StartPreview(1102);
        WaitForHits();
        ClosePreview();

        void StartPreview(int deviceId)
        {
            LuaCallFunc.ShowSkillPreview(deviceId, (int)SkillPreviewEnum.DeviceInfo);
            // The state alone isn't enough, because the previous preview may still be fighting.
            // The device ID tells them apart.
            lobby.WaitUntil(() => BattleRDataManager.Instance.GetS2CFightEnter()?.deviceId == deviceId
                && BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        }
    }

    /// <summary>Preview of an aimed torpedo, embedded in an offer's panel.</summary>
    [Fact]
    public void OfferEmbedsTheDevicePreview()
    {
        LuaCallFunc.ShowSkillPreview(1102, (int)SkillPreviewEnum.Gift68);
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        var root = LobbyRig.Find<UiRect>(PanelIdEnum.SkillPreview, "MainRoot");
        // In an offer, the panel is anchored to the middle of the left edge and shifted from
        // there.
        Assert.Equal((new Vector2(0f, 0.5f), new Vector2(1350, 144)), (root.AnchorMin, root.AnchoredPosition));
        // The background button is switched off in an embedded preview.
        Assert.False(LobbyRig.Find<ButtonCus>(PanelIdEnum.SkillPreview, "Background").Owner.Active);
        WaitForHits();
        // The torpedo must leave a buff on at least one target, or the check for zero after the
        // restart would prove nothing.
        Assert.Contains(Targets, static ship => CountBuffIcons(ship) > 0);
        LobbyRig.Find<ButtonCus>(PanelIdEnum.SkillPreview, "BtnOn").Click();
        lobby.Run(0.1f);
        Assert.All(Targets, static ship => Assert.Equal(0, CountBuffIcons(ship)));
        ClosePreview();
    }

    /// <summary>
    /// Number of buff icons above the ship. Includes those that would only be visible with the next buff. Null if the ship has
    /// no health bar.
    /// </summary>
    private static int? CountBuffIcons(Spaceship ship) =>
        LobbyRig.Find<UiRect>(PanelIdEnum.SkillPreview, "HeadMsg").Transform.Find($"HMI_OEI({ship.EntityId})")
            ?.Find("BuffInfoComp")!.Owner.GetComponentsInChildren<ImageCus>(includeInactive: true)
            .Count(static image => int.TryParse(image.Owner.Name, out _)); // the template has another name

    /// <summary>
    /// Waits for the end of a whole preview and requires at least one hit in it. The reset comes
    /// first, so hits and endings from before the call don't count.
    /// </summary>
    private void WaitForHits()
    {
        (hitCount, hasEnded) = (0, false);
        lobby.WaitUntil(() => hasEnded);
        Assert.NotEqual(0, hitCount);
    }

    private void ClosePreview()
    {
        LuaCallFunc.CloseSkillPreview();
        lobby.WaitUntil(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.SkillPreview));
        // Once the panel is closed, the battle must be gone too, without further frames.
        Assert.False(BattleManager.Instance.IsInit);
    }

    private void End() => hasEnded = true;

    private void Count(DamageData damage) => hitCount++;
}
