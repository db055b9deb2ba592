/*
 * Starts the whole client in a StartRig, waits until it is in the game, and then changes the
 * window, the clock or the safe area to see how the client reacts. The tests read the results from
 * static state such as ScreenOptions and Player.Instance.
 */
using FleetClient.Tests.Boot;
using FleetEngine;

namespace FleetClient.Tests.Root;

/// <summary>The application's main object while the game runs.</summary>
public sealed class MainTests
{
    [Fact]
    public void FocusLossAndMinimisingRaisePausedOnce()
    {
        using var rig = new StartRig();
        rig.WaitUntil(() => StartRig.IsInGame);
        var pauseEvents = new List<bool>();
        CommonEvents.Paused.Listen(pauseEvents.Add, isAdd: true);
        var window = (HeadlessWindow)rig.Host.Engine.Services.Window;

        window.IsFocused = false;
        rig.Host.RunFrames();
        // A second reason to pause must not raise the event again.
        window.IsMinimized = true;
        rig.Host.RunFrames();
        Assert.Equal([true], pauseEvents);

        (window.IsFocused, window.IsMinimized) = (true, false);
        rig.Host.RunFrames();
        Assert.Equal([true, false], pauseEvents);
    }

    [Fact]
    public void TitleIsDrawnLessOftenWithoutInput()
    {
        using var rig = new StartRig();
        rig.WaitUntil(() => StartRig.IsInGame);

        // These frames add up to 31 seconds without input.
        rig.Host.RunFrames(31, secondsPerFrame: 1);

        Assert.Equal(3, ScreenOptions.DrawInterval);
    }

    [Fact]
    public void NotchSetsTheScreenMarginUnlessThePlayerChangedIt()
    {
        using var rig = new StartRig();
        // Set before the game is reached, because the margin is expected to be there by then.
        App.SafeArea = new Rect(40, 0, 1200, 720);
        rig.WaitUntil(() => StartRig.IsInGame);

        Assert.True(Player.Instance.isNotchScreen);
        Assert.Equal(50, Player.Instance.autoScreenLeftRight);

        Player.Instance.autoScreenLeftRight = 20;
        BackToLogin.EndSession(isLogout: false);
        rig.WaitUntil(() => !StartRig.IsInGame);
        rig.WaitUntil(() => StartRig.IsInGame);
        // The safe area is still 40 wide, yet the new session keeps the player's 20 instead of
        // returning to 50.
        Assert.Equal(20, Player.Instance.autoScreenLeftRight);
    }
}
