/*
 * Wraps each authored image object in a SplashData and plays these in turn. OnCreated builds the
 * list and hides the objects; FrameUpdate then advances the entry at currentIndex until it reports
 * its end. With the default times, an image takes about four seconds: one fading in, two shown,
 * one fading out.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Splash screen: shows images one after another and then deactivates itself.</summary>
[Authored]
public sealed class SplashComponent : Component, IFrameUpdate
{
    private readonly List<SplashData> splashImages = [];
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

        // Reached one frame after the last image ends, or in the first frame if there is none.
        if (currentIndex >= splashImages.Count)
        {
            splashComplete = true;
            (splashRoot ?? Owner).Active = false;
            return;
        }

        var currentSplash = splashImages[currentIndex];
        if (currentSplash.Update(Clock.Delta))
        {
            currentSplash.img.Owner.Active = false;
            currentIndex++;
        }
    }

    protected override void OnCreated()
    {
        foreach (var sceneObject in splashObjs)
        {
            if (sceneObject.GetComponent<Image>() is { } image)
            {
                splashImages.Add(new SplashData(image, fadeInTime, fadeOutTime, showTime));
                sceneObject.Active = false;
            }
        }
    }
}
