/*
 * Checks how lobby panels react to touches, clicks beside them and the Escape key, against a
 * client that LobbyRig keeps running. xUnit creates the class anew for each test case and disposes
 * it afterwards, so no panel stays open from one case to the next. The tests open a panel from C#
 * or Lua, send input through the rig and then poll with WaitUntil, because the client needs time
 * to react.
 */
using System.Numerics;
using FleetEngine;
using static FleetClient.Tests.Lobby.LobbyRig;

namespace FleetClient.Tests.Lobby;

/// <summary>How panels open, close and receive input.</summary>
public sealed class PanelTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    /// <summary>These panels open and close by themselves, when the player may be pressing a button.</summary>
    [Theory]
    [InlineData(PanelIdEnum.WeakGuide)]
    [InlineData(PanelIdEnum.PlotEffect)]
    public void FadeOfHintsAndFilmBarsDoesNotInterruptAPress(PanelIdEnum panel)
    {
        // The position is taken before the other panel opens, so the touch lands where the player
        // saw the button.
        var position = lobby.WaitForButton(PanelIdEnum.Home, "btnTasks");
        // Opening synchronously makes sure that the panel is already there when the finger comes
        // down.
        UIManagerCS.Instance.Open(panel, isAsync: false);
        lobby.Touch(position);
        lobby.LiftFinger();
        // Panel 302 is where btnTasks leads, so its appearance proves that the press got through.
        lobby.WaitUntil(static () => LobbyRig.IsShown(302));
    }

    /// <summary>The client saves the progress of the tutorial by itself, often in the middle of a fight.</summary>
    [Fact]
    public void SavingALessonDoesNotInterruptAPress()
    {
        var position = lobby.WaitForButton(PanelIdEnum.Home, "btnTasks");
        // This must precede the send, so that it already applies to this request.
        lobby.Local.Game.Faults.IsSilent = true;
        LobbyRig.Run("require('Core/Net').send('C2SNoviceGuideRecord', { step = 1 })");
        lobby.Touch(position);
        lobby.LiftFinger();
        lobby.WaitUntil(static () => LobbyRig.IsShown(302));
    }

    /// <summary>An invitation appears while the player clicks elsewhere. A click beside it refuses it.</summary>
    [Fact]
    public void ClicksMadeAsADialogOpensDoNotCloseIt()
    {
        LobbyRig.Run("require('Core/Panels').open(PanelIdEnum.BoxMsg, { asks = true, isSudden = true, text = '' })");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        var dialog = UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.BoxMsg)!;
        // Both ways to close the dialog are tried as soon as it is shown, and neither may work
        // yet.
        dialog.MaskClickCallback();
        LobbyRig.Find<ButtonCus>(PanelIdEnum.BoxMsg, "btnClose").Click();
        lobby.Run(0.5f);
        Assert.True(LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        // The same callback succeeds half a second later. This proves that the first one was
        // ignored for its timing, not because the dialog can't be closed this way.
        dialog.MaskClickCallback();
        lobby.WaitUntil(static () => !LobbyRig.IsShown(PanelIdEnum.BoxMsg));
    }

    /// <summary>The dock leads back to the mission from which it was opened.</summary>
    [Fact]
    public void EscapeClosesTheFrontmostWindowAndThenLeavesTheScreen()
    {
        // The enum value is cast from the number of the panel that btnCaptain opens.
        const PanelIdEnum captains = (PanelIdEnum)303;
        Press(PanelIdEnum.Home, "btnFight");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MapStarInfo));
        Press(PanelIdEnum.MapStarInfo, "btnDock");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Dock) && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
        Press(PanelIdEnum.Dock, "btnCaptain");
        PressEscape(captains, "btnClose");
        lobby.WaitUntil(static () => !LobbyRig.IsShown(captains));
        // One key press may close just the front window, so the dock behind it has to remain.
        Assert.True(LobbyRig.IsShown(PanelIdEnum.Dock));

        PressEscape(PanelIdEnum.Dock, "btnBack");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MapStarInfo));
        PressEscape(PanelIdEnum.MapStarInfo, "btnClose");
        lobby.WaitUntil(static () => !LobbyRig.IsShown(PanelIdEnum.MapStarInfo) && LobbyRig.IsShown(PanelIdEnum.Map));
        PressEscape(PanelIdEnum.Map, "btnBack");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Home));

        Press(PanelIdEnum.Home, "btnSettings");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Setting));
        Press(PanelIdEnum.Setting, "BtnQuit");
        PressEscape(PanelIdEnum.TopPopupPanel, "BtnCancle");
        lobby.WaitUntil(static () => !LobbyRig.IsShown(PanelIdEnum.TopPopupPanel));
        Assert.True(LobbyRig.IsShown(PanelIdEnum.Setting));

        // The button is never clicked here. Waiting for it ensures that the panel accepts input
        // before the key is pressed, otherwise Escape could come too early or reach the previous
        // panel.
        void PressEscape(PanelIdEnum panel, string expectedButton)
        {
            lobby.WaitUntil(() => LobbyRig.IsShown(panel));
            lobby.WaitForButton(panel, expectedButton);
            lobby.PressKey(Key.Escape);
        }
    }

    [Fact]
    public void TapOutsideAPopupClosesIt()
    {
        var outsidePosition = new Vector2(12f, 300f);
        UIControlManager.Instance.GetUICtrl(PanelIdEnum.NoticePanel)!.SetParm(new[] { new ClusterNotice() });
        UIManagerCS.Instance.Open(PanelIdEnum.NoticePanel, isAsync: false);
        lobby.Run(0.7f);
        // The touch must wait until the mask is the first hit at this point, or it would land on
        // something else.
        lobby.WaitUntil(() => Fingers.GetUiHits(outsidePosition).FirstOrDefault()?.Name == "MaskBlur");
        lobby.Touch(outsidePosition);
        lobby.LiftFinger();
        lobby.WaitUntil(static () => !UIManagerCS.Instance.IsOpen(PanelIdEnum.NoticePanel));
    }

    /// <summary>The cached panel container was faded out when the panel closed.</summary>
    [Fact]
    public void PanelReopenedBelowTheLoadingScreenIsVisible()
    {
        OpenChat();
        UIManagerCS.Instance.Close(PanelIdEnum.MiniChat);
        lobby.WaitUntil(static () => !LobbyRig.IsShown(PanelIdEnum.MiniChat));
        UIManagerCS.Instance.Open(PanelIdEnum.Loading, isAsync: false);
        OpenChat();
        // Gives the panel time to fade in, as the alpha is compared with exactly 1.
        lobby.Run(0.5f);
        var panel = UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.MiniChat)!;
        Assert.Equal(1f, panel.RootTran.Owner.GetComponent<CanvasGroup>()!.Alpha);

        void OpenChat()
        {
            UIManagerCS.Instance.Open(PanelIdEnum.MiniChat, isAsync: false);
            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.MiniChat));
        }
    }
}
