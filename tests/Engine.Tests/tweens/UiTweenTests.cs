/*
 * Checks the tweens that drive UI components and the TweenAnimation component, by running frames
 * of a chosen length and comparing the properties they set. Each test makes its components on new
 * scene objects through New, within a host of its own.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class UiTweenTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public void Dispose() => host.Dispose();

    private static T New<T>()
        where T : Component, new() => new SceneObject(typeof(T).Name).AddComponent<T>();

    [Fact]
    public void UiTweensRunTogetherInASequence()
    {
        var image = New<Image>();
        var group = New<CanvasGroup>();
        var initialSize = image.UiRect.SizeDelta;
        new Sequence()
            .Append(image.UiRect.AnchorMoveXTo(10, 1f))
            .Join(image.UiRect.AnchorMoveYTo(20, 1f))
            .Join(image.UiRect.SizeDeltaTo(initialSize + new Vector2(8, 6), 1f))
            .Join(image.FadeTo(0f, 1f))
            .Join(image.FillTo(0f, 1f))
            .Join(group.FadeTo(0.5f, 1f));
        host.RunFrames(1, 0.5);
        // Halfway, the default ease is at 0.75, so 10 becomes 7.5 and alpha falls from 1 to 0.25.
        // The X and Y tweens write the same position, so each must keep the other's axis.
        Assert.Equal(
            (new Vector2(7.5f, 15), initialSize + new Vector2(6, 4.5f)),
            (image.UiRect.AnchoredPosition, image.UiRect.SizeDelta));
        Assert.Equal((0.25f, 0.25f, 0.625f), (image.Color.A, image.FillAmount, group.Alpha));
    }

    [Fact]
    public void TypeToTypesLettersAndKeepsTagsComplete()
    {
        var label = New<Label>();
        // Six letters in six seconds make one per second. The emoji counts as one letter despite
        // its two chars, and so does the quad tag; other tags are there from the start, so the
        // markup is closed at each step.
        label.TypeTo("a<b>舰<color=#FF0000>😀</color>队</b><quad size=9>!", 6f).SetEase(Ease.Linear);
        var texts = new List<string>();
        for (var i = 0; i < 6; i++)
        {
            host.RunFrames(1, 1);
            texts.Add(label.Text);
        }

        Assert.Equal(
            [
                "a<b><color=#FF0000></color></b>",
                "a<b>舰<color=#FF0000></color></b>",
                "a<b>舰<color=#FF0000>😀</color></b>",
                "a<b>舰<color=#FF0000>😀</color>队</b>",
                "a<b>舰<color=#FF0000>😀</color>队</b><quad size=9>",
                "a<b>舰<color=#FF0000>😀</color>队</b><quad size=9>!",
            ],
            texts);
    }

    [Fact]
    public void TweenAnimationPlaysOnCreationAndCanBeRestarted()
    {
        var endCount = 0;
        var animation = New<TweenAnimation>();
        (animation.Target, animation.End, animation.Duration, animation.Delay) =
            (TweenTarget.Scale, new Vector3(3), 1f, 0.5f);
        animation.Completed += () => endCount++;
        // The first frame doesn't count towards the delay: the second uses up its 0.5 seconds, and
        // the third brings the scale to 1 + 2 * 0.75 = 2.5.
        host.RunFrames(2, 0.5);
        Assert.Equal(1f, animation.Transform.LocalScale.X);
        host.RunFrames(1, 0.5);
        Assert.Equal(2.5f, animation.Transform.LocalScale.X);
        host.RunFrames(1, 0.5);
        Assert.Equal((3f, 1, false), (animation.Transform.LocalScale.X, endCount, animation.IsPlaying));
        animation.Restart();
        Assert.Equal((1f, true), (animation.Transform.LocalScale.X, animation.IsPlaying));
    }
}
