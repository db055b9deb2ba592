/*
 * Checks how an Animator plays clips on a scene object and its child, and how a TimelineDirector
 * lays clips, visibility spans and events along one time line. The constructor builds a dormant
 * door with a lamp below it, a one-shot Open clip and a looping Idle clip. Each test wakes the
 * door, steps time with host.RunFrames(count, seconds) and compares values worked out from the
 * linear curves. Animation events reach the Listener by method name and are recorded in its Calls
 * list. xUnit makes a new instance for each test, so each has its own host, door and clips.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class AnimatorTests : IDisposable
{
    /// <summary>
    /// Field initializers run in this order, so the host exists before the first scene object is
    /// made.
    /// </summary>
    private readonly TestHost host = TestHost.Create();
    private readonly SceneObject door = SceneObject.CreateDormant("door");
    private readonly Animator animator;
    private readonly Listener listener;
    private readonly Light lamp;

    /// <summary>
    /// The door stays dormant while its components and layers are set, so waking it in a test
    /// starts an animator that already has its states.
    /// </summary>
    public AnimatorTests()
    {
        lamp = new SceneObject("lamp", door.Transform).AddComponent<Light>();
        animator = door.AddComponent<Animator>();
        listener = door.AddComponent<Listener>();
        var openClip = new AnimationClip("Open_Ani")
        {
            Tracks =
            [
                new AnimationTrack { X = Curve.Linear(0, 0, 2, 10) },
                new AnimationTrack { Path = "lamp", Member = "Light.Intensity", X = Curve.Constant(3f) },
                new AnimationTrack
                {
                    Path = "lamp", Member = "Light.Color",
                    X = Curve.Linear(0, 1, 1, 0), Y = Curve.Constant(0f), Z = Curve.Linear(0, 0, 1, 1),
                },
                new AnimationTrack { Path = "lamp", Member = "Active", X = Curve.Linear(0, 1, 2, 0) },
            ],
            Events = [new() { Method = "Say", Text = "begins" }, new() { Time = 2f, Method = "Over" }],
        };
        var idleClip = new AnimationClip("Idle_Ani")
        {
            Loops = true,
            Tracks = [new AnimationTrack { Member = "Transform.LocalEuler", Y = Curve.Linear(0, 0, 1, 90) }],
            Events = [new AnimationEvent { Time = 0.5f, Method = "Say", Text = "half" }],
        };
        animator.Layers =
        [
            new AnimatorLayer
            {
                // Open is listed first, yet waking the door starts Idle: the start state is chosen
                // by name, not by order.
                StartState = "Idle",
                States = [new() { Name = "Open", Clip = openClip }, new() { Name = "Idle", Clip = idleClip }],
            },
        ];
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void AnimatorStateMovesObjectsAndCallsItsEventsOnce()
    {
        door.Wake();
        animator.Play("Open");
        host.RunFrames(1, 0.5);
        // Half a second into Open, X is 10 / 2 * 0.5 = 2.5. The Active curve is at 0.75 there,
        // which still counts as on.
        Assert.Equal((2.5f, 3f, true), (door.Transform.LocalPosition.X, lamp.Intensity, lamp.Owner.Active));
        Assert.Equal(new Color(0.5f, 0, 0.5f), lamp.Color);
        Assert.Equal(["begins"], listener.Calls);

        // At its end the clip leaves the last values and stops writing, so other code can change them.
        host.RunFrames(4, 0.5);
        // 2.5 s have run, past the 2 s end, so X holds the curve's last value and Active has
        // reached 0, which switches the lamp off.
        Assert.Equal((10f, false), (door.Transform.LocalPosition.X, lamp.Owner.Active));
        Assert.Equal(["begins", "over"], listener.Calls);
        door.Transform.LocalPosition = Vector3.Zero;
        host.RunFrames(1, 0.5);
        Assert.Equal(0f, door.Transform.LocalPosition.X);

        Assert.Equal(2f, animator.GetClipLength("Open_Ani"));
        Assert.True(animator.HasState(0, Animator.GetNameHash("Open")));
        Assert.Equal(Animator.GetNameHash("Open"), animator.GetStateHash(0));
        // A missing state is reported as a log line, not as an exception.
        animator.Play("Close");
        Assert.Contains(host.Lines, static line => line.Contains("door has no animation 'Close'"));
    }

    [Fact]
    public void AnimatorRestartsOnlyWhenItsObjectIsReactivated()
    {
        door.Wake();
        host.RunFrames(1, 2.25);
        // Idle lasts 1 s, so 2.25 s leave a phase of 0.25 and 0.25 * 90 = 22.5 degrees. This one
        // frame passes the event at 0.5 s in two loops, and both calls are made.
        Assert.Equal(22.5f, door.Transform.LocalEuler.Y, 1e-3f);
        Assert.Equal(["half", "half"], listener.Calls);
        animator.Speed = 2f;
        host.RunFrames(1, 0.25);
        // At double speed 0.25 s become 0.5 s of clip time: phase 0.75, or 67.5 degrees.
        Assert.Equal(67.5f, door.Transform.LocalEuler.Y, 1e-3f);

        // Panels show the first frame of an animation at once and disable the animator until it is to start.
        animator.Play("Open", 0, 0f);
        animator.Evaluate(0f);
        animator.Enabled = false;
        door.Transform.LocalPosition = new Vector3(7, 0, 0);
        host.RunFrames(3, 0.5);
        Assert.Equal(7f, door.Transform.LocalPosition.X);
        animator.Enabled = true;
        host.RunFrames(1, 0.5);
        // No clip time passed while the animator was disabled. This frame adds 0.5 s at speed 2,
        // so the clip is at 1 s and X is 5.
        Assert.Equal(5f, door.Transform.LocalPosition.X);

        door.Active = false;
        door.Active = true;
        Assert.Equal(Animator.GetNameHash("Idle"), animator.GetStateHash(0));
    }

    [Fact]
    public void AnimationEventMayPlayAnotherState()
    {
        door.Wake();
        listener.On = () => animator.Play("Idle");
        // Starts 1 s into Open, beyond the event at 0, so "begins" is not called. The two frames
        // reach 1.6 s and 2.2 s; the second passes the event at 2 s, whose listener then changes
        // the state.
        animator.Play("Open", normalizedTime: 0.5f);
        host.RunFrames(2, 0.6);
        Assert.Equal(Animator.GetNameHash("Idle"), animator.GetStateHash(0));
        Assert.Equal(["over"], listener.Calls);
    }

    [Fact]
    public void TimelineDirectorShowsMovesCallsAndStops()
    {
        // Idle would otherwise run on the same door and add its "half" calls to the list.
        animator.Enabled = false;
        var director = door.AddComponent<TimelineDirector>();
        var stopCount = 0;
        director.Stopped += _ => stopCount++;
        door.Wake();
        var moveClip = new AnimationClip { Tracks = [new AnimationTrack { Y = Curve.Linear(0, 0, 1, 4) }] };
        director.Play(new TimelineAsset
        {
            Shows = [new TimelineActivation { Path = "lamp", Start = 1f, End = 2f }],
            Clips = [new TimelineClip { Clip = moveClip, Start = 1f, Speed = 0.5f }],
            Events = [new() { Method = "Say", Text = "zero" }, new() { Time = 2.5f, Method = "Over" }],
        });
        // The 1 s clip at half speed fills 1 s to 3 s and so sets the duration. No frame has run
        // yet, so Play itself has hidden the lamp, whose span starts at 1 s.
        Assert.Equal((3f, false), (director.Duration, lamp.Owner.Active));
        host.RunFrames(3, 0.5);
        // At 1.5 s the clip has run 0.5 s at half speed, so it is at 0.25 and Y = 4 * 0.25 = 1.
        Assert.Equal((1f, true), (door.Transform.LocalPosition.Y, lamp.Owner.Active));

        director.Pause();
        host.RunFrames(5, 0.5);
        Assert.Equal((1.5f, TimelineState.Paused), (director.Time, director.State));
        director.Resume();
        host.RunFrames(2, 0.5);
        Assert.Equal((3f, false), (door.Transform.LocalPosition.Y, lamp.Owner.Active));
        Assert.Equal(["zero", "over"], listener.Calls);
        host.RunFrames(1, 0.5);
        Assert.Equal((TimelineState.Stopped, 1), (director.State, stopCount));

        director.Play();
        // Jumping before a frame has run skips both events, so the call list stays as it was. The
        // next frame overshoots the end, yet the clip's last value, Y = 4, is still written.
        director.Time = 2.9f;
        host.RunFrames(1, 0.5);
        Assert.Equal((2, 4f), (stopCount, door.Transform.LocalPosition.Y));
        Assert.Equal(["zero", "over"], listener.Calls);
    }

    private sealed class Listener : Component
    {
        public List<string> Calls { get; } = [];

        public Action? On { get; set; }

        public void Say(string text) => Calls.Add(text);

        public void Over()
        {
            Calls.Add("over");
            On?.Invoke();
        }
    }
}
