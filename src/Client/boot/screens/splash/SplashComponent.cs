using FleetEngine;

namespace FleetClient;

/// <summary>Splash screen: shows images one after another and then deactivates itself.</summary>
[Authored]
public sealed class SplashComponent : Component, IFrameUpdate
{
    private readonly List<SplashData> splashs = [];
    private int currentIndex;

    public SceneObject? splashRoot;
    public float fadeInTime = 1f;
    public float fadeOutTime = 1f;
    public float showTime = 2f;

    /// <summary>Images in display order. Objects without an image are ignored.</summary>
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
