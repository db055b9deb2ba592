using FleetEngine;

namespace FleetClient;

/// <summary>Shows some pictures one after another, then switches itself off.</summary>
[Authored]
public sealed class SplashComponent : Component, IFrameUpdate
{
    private readonly List<SplashData> splashs = [];
    private int currentIndex;

    public SceneObject? splashRoot;
    public float fadeInTime = 1f;
    public float fadeOutTime = 1f;
    public float showTime = 2f;

    /// <summary>The pictures in their order; objects without one are left out.</summary>
    public List<SceneObject> splashObjs = [];

    public bool splashComplete { get; private set; }

    public void FrameUpdate()
    {
        if (splashComplete)
        {
            return;
        }

        if (currentIndex >= splashs.Count)
        {
            splashComplete = true;
            (splashRoot ?? Owner).Active = false;
            return;
        }

        var current = splashs[currentIndex];
        if (current.Step(Clock.Delta))
        {
            current.img.Owner.Active = false;
            currentIndex++;
        }
    }

    protected override void OnCreated()
    {
        foreach (var thing in splashObjs)
        {
            if (thing.GetComponent<Image>() is { } picture)
            {
                splashs.Add(new SplashData(picture, fadeInTime, fadeOutTime, showTime));
                thing.Active = false;
            }
        }
    }
}
