/*
 * Taps the screen more often than ScreenClickEffect has effects to show, then checks that the
 * limit holds, that the effects disappear again and that later taps reuse them.
 */
using FleetEngine;

namespace FleetClient.Tests.Ui;

public sealed class ScreenClickEffectTests
{
    [Fact]
    public void AtMostSevenTouchEffectsShowAndAreReused()
    {
        using var ui = new UiFixture();
        // The object stays dormant until its fields are assigned, so the component wakes with its
        // root and sample in place.
        var sceneObject = SceneObject.CreateDormant("taps", ui.Canvas.Transform);
        var clickEffect = sceneObject.AddComponent<ScreenClickEffect>();
        (clickEffect.m_root, clickEffect.m_effectSample) =
            (UiRect.Of(sceneObject), new SceneObject("tap", sceneObject.Transform));
        sceneObject.Wake();
        ui.Host.RunFrames();
        for (var i = 0; i < 8; i++)
        {
            ui.Tap(100f + i, 100f);
        }

        Assert.Equal(7, CountShownEffects());
        ui.Host.RunFrames(65);
        Assert.Equal(0, CountShownEffects());
        ui.Tap(600f, 250f);
        // The eight children are the sample and seven effects, so this tap created no new object.
        Assert.Equal((1, 8), (CountShownEffects(), sceneObject.Transform.ChildCount));

        int CountShownEffects() => Enumerable.Range(0, sceneObject.Transform.ChildCount)
            .Count(i => sceneObject.Transform.GetChild(i).Owner.Active);
    }
}
