/*
 * Plays chains of timed steps and checks their order, repeats, pauses and end.
 * PlayableDirectorGroup gives each step a director of its own, while PlayableTimeLine plays its
 * assets on a single director. Callbacks write to a shared list of calls, so one comparison shows
 * both the order and the number of reports. Most runs use steps of half a second and go on past
 * the expected end, which would reveal a second report.
 */
using FleetEngine;

namespace FleetClient.Tests.Ui;

/// <summary>Cut scenes that play one after another.</summary>
public sealed class SequenceTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly List<string> calls = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void DirectorsPlayAsOftenAsConfigured()
    {
        var group = CreateDirectorGroup(
            new() { m_playableAsset = CreateDirector("a", 2f), m_playDuration = 0.05f },
            new() { m_playableAsset = CreateDirector("b", 2f), m_playCount = 3 });
        // The total is 2 seconds for a and 3 times 2 for b. The short m_playDuration of a doesn't
        // enter into it.
        Assert.Equal(8f, group.Play(() => calls.Add("over"), step => calls.Add($"{step}")));
        host.RunFrames(5, 0.5);
        Assert.Equal("- b", GetActiveDirectors());
        host.RunFrames(20, 0.5);
        // The step index is reported at each play, so step 1 appears three times before the end is
        // reported once.
        Assert.Equal(["0", "1", "1", "1", "over"], calls);
        // The last director stays active after the end, while the group disables itself.
        Assert.Equal(("- b", false), (GetActiveDirectors(), group.Enabled));
    }

    /// <summary>
    /// A dialogue with a trigger time of -1 holds the step from its start. With the time at 2 the
    /// group isn't paused, and the 5-second step ends within the 10 seconds run.
    /// </summary>
    [Theory]
    [InlineData(-1f, true)]
    [InlineData(2f, false)]
    public void DialogueAtTheStartPausesItsStep(float triggerTime, bool isPaused)
    {
        var group = CreateDirectorGroup(new PlayableDirectorGroup.PlayableGroup
        {
            m_playableAsset = CreateDirector("a", 5f), m_dialogId = 5, m_dialogPause = true,
            m_dialogTriggerTime = triggerTime,
        });
        group.Play(() => calls.Add("over"));
        host.RunFrames(20, 0.5);
        Assert.Equal((isPaused, isPaused ? 0 : 1), (group.IsPauseState(), calls.Count));
        // Resumes the paused case. In the other case the group is already over, and resuming must
        // not report the end again.
        group.RePlayFromPause();
        host.RunFrames(20, 0.5);
        Assert.Equal(["over"], calls);
    }

    [Fact]
    public void SequenceCanJumpNearItsEndAndBeStopped()
    {
        var director = CreateDirector("a", 10f);
        var group = CreateDirectorGroup(new PlayableDirectorGroup.PlayableGroup { m_playableAsset = director });
        group.Play(() => calls.Add("over"));
        host.RunFrames(6, 0.5);
        group.PlayEndFrame();
        // The jump goes to 1.5 seconds before the end of the 10-second asset.
        Assert.Equal(8.5f, director.Time);
        host.RunFrames(1, 0.5);
        group.PlayEndFrame();
        // Half a second later the director is already past that point, so a second jump must not
        // take it back to 8.5.
        Assert.Equal(9f, director.Time);

        // Reports the end at once if asked to. The 30 frames after it show that it isn't reported
        // a second time.
        group.Stop(isCallStopEvent: true);
        host.RunFrames(30, 0.5);
        Assert.Equal(["over"], calls);
        Assert.False(director.Owner.Active);
    }

    [Fact]
    public void TimelinesPlayInTurnOnOneDirector()
    {
        var player = new SceneObject("player").AddComponent<PlayableTimeLine>();
        // With no director and no steps there is nothing to play, and the length is 0.
        Assert.Equal(0f, player.Play(null));
        player.Owner.AddComponent<TimelineDirector>();
        player.m_playableGroups =
        [
            new() { m_playableAsset = new TimelineAsset("a") { Duration = 1f }, m_playCount = 2 },
            new(),
            new() { m_playableAsset = new TimelineAsset("b") { Duration = 1f } },
        ];
        host.RunFrames();
        // The result counts each asset's length once, 1 + 1, although a plays twice. The empty
        // step between them is skipped.
        Assert.Equal(2f, player.Play(() => calls.Add("over")));
        for (var i = 0; i < 8; i++)
        {
            // The name is noted before each half second: four entries for two plays of a, then two
            // for b. After the end, b stays on the director.
            calls.Add(player.m_playable!.Asset!.Name);
            host.RunFrames(1, 0.5);
        }

        Assert.Equal("a a a a b b over b b", string.Join(' ', calls));
    }

    private static PlayableDirectorGroup CreateDirectorGroup(params PlayableDirectorGroup.PlayableGroup[] steps)
    {
        var group = new SceneObject("group").AddComponent<PlayableDirectorGroup>();
        group.m_playableGroups = steps;
        return group;
    }

    private static TimelineDirector CreateDirector(string name, float seconds)
    {
        // The director starts inactive, so being active shows that its step has begun.
        var director = new SceneObject(name) { Active = false }.AddComponent<TimelineDirector>();
        director.Asset = new TimelineAsset(name) { Duration = seconds };
        return director;
    }

    /// <summary>
    /// Find skips inactive objects, so a dash stands for a director that isn't active: "- b" means
    /// that b alone is.
    /// </summary>
    private static string GetActiveDirectors() =>
        string.Join(' ', new[] { "a", "b" }.Select(static name => SceneObject.Find(name)?.Name ?? "-"));
}
