/*
 * Plays a two-second staged clip in fixed time steps and checks the player's time, its events and
 * whether a film exists. The constructor builds an inactive stage with a timeline, a ship and a
 * camera, and gives it to the player as its clip. The tests find the running film through the
 * camera that is active, as the stage's own camera is not listed while the stage is inactive.
 */
namespace FleetEngine.Tests;

/// <summary>Videos that are rendered from a scene while they play (<see cref="StagedClip"/>).</summary>
public sealed class VideoTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly List<string> events = [];
    private readonly VideoPlayer player;

    public VideoTests()
    {
        var stage = new SceneObject("stage") { Active = false };
        // The ship is shown only in the second half of the clip, so its visibility tells which
        // time was rendered.
        stage.AddComponent<TimelineDirector>().Asset = new TimelineAsset
        {
            Duration = 2f,
            Shows = [new TimelineActivation { Path = "ship", Start = 1f, End = 2f }],
        };
        new SceneObject("ship", stage.Transform).AddComponent<Light>();
        new SceneObject("camera", stage.Transform).AddComponent<Camera>();
        player = new SceneObject("player").AddComponent<VideoPlayer>();
        player.Clip = new StagedClip { Stage = stage };
        player.Target = new RenderTexture(64, 36);
        player.Started += _ => events.Add("started");
        // Records unscaled time, because one test sets the clock's scale to 0 while the video
        // plays.
        player.LoopPointReached += _ => events.Add($"over at {Clock.UnscaledNow:0.0}");
    }

    private static SceneObject? Film => Camera.All.FirstOrDefault()?.Transform.Parent?.Owner;

    /// <summary>
    /// Needs a running film. Check Film for null first where there may be none.
    /// </summary>
    private static bool IsShipShown => Film!.Transform.Find("ship")!.Owner.Active;

    public void Dispose() => host.Dispose();

    [Fact]
    public void VideoRaisesStartAndEndsAndRendersOnlyWhilePlaying()
    {
        host.RunFrames(2, 0.5);
        Assert.Null(Film);
        player.IsLooping = true;
        player.Play();
        Clock.Scale = 0f;
        host.RunFrames(3, 0.5);
        // The first frame after Play shows time 0, so three frames of 0.5 s reach 1.0, where the
        // ship appears. The video advances although the scale is 0.
        Assert.Equal((1f, true), (player.Time, IsShipShown));
        Assert.Equal(player.Target, Camera.All[0].Target);
        host.RunFrames(7, 0.5);
        // Playback begins in the frame at 1.5, so the two-second clip ends at 3.5 and, after
        // looping, at 5.5.
        Assert.Equal(["started", "over at 3.5", "over at 5.5"], events);

        player.IsLooping = false;
        host.RunFrames(4, 0.5);
        // Without looping, the end adds a fourth event and the time stays at 2.
        Assert.Equal((4, false, 2f), (events.Count, player.IsPlaying, player.Time));
        Assert.Null(Film);

        EngineObject.Destroy(player.Owner);
        host.RunFrames();
        Assert.Null(SceneObject.Find("Film"));
    }

    [Fact]
    public void VideoResumesAfterPauseAndCanSeek()
    {
        player.Play();
        host.RunFrames(2, 0.5);
        Assert.False(IsShipShown);
        player.Pause();
        player.Time = 1.5f;
        host.RunFrames();
        // A seek while paused renders one frame at the new time. The film is gone again in the
        // frame after it.
        Assert.True(IsShipShown);
        host.RunFrames();
        Assert.Null(Film);

        player.Play();
        host.RunFrames(2, 0.25);
        // The first frame after resuming adds no time: 1.5 + 0.25 = 1.75.
        Assert.Equal(1.75f, player.Time);
        Assert.Equal(["started"], events);
    }
}
