using FleetEngine;

namespace FleetClient.Tests.Ui;

public sealed class ScreenClickEffectTests
{
    [Fact]
    public void AtMostSevenTouchEffectsShowAndAreReused()
    {
        using var ui = new UiFixture();
        var thing = SceneObject.CreateDormant("taps", ui.Canvas.Transform);
        var taps = thing.AddComponent<ScreenClickEffect>();
        (taps.m_root, taps.m_effectSample) = (UiRect.Of(thing), new SceneObject("tap", thing.Transform));
        thing.Wake();
        ui.Host.RunFrames();
        for (var i = 0; i < 8; i++)
        {
            ui.Tap(100f + i, 100f);
        }

        Assert.Equal(7, Shown());
        ui.Host.RunFrames(65);
        Assert.Equal(0, Shown());
        ui.Tap(600f, 250f);
        Assert.Equal((1, 8), (Shown(), thing.Transform.ChildCount));

        int Shown() => Enumerable.Range(0, thing.Transform.ChildCount)
            .Count(i => thing.Transform.GetChild(i).Owner.Active);
    }
}
