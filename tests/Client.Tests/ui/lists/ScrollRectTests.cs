/*
 * Tests ScrollRectCus with simulated touches and wheel turns: nested views, callbacks, event
 * triggers, the carousel and the page helper. AddView builds a view that scrolls along one axis,
 * and Drag plays a whole gesture frame by frame. Callbacks append to a shared list of strings, so
 * the tests can check the number and order of calls as well as the final position.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests;

public sealed class ScrollRectTests : IDisposable
{
    /// <summary>
    /// Field initialisers run in this order, so the host exists before the canvas is created.
    /// </summary>
    private readonly TestHost host = TestHost.Create();
    private readonly Canvas canvas = new SceneObject("canvas").AddComponent<Canvas>();
    private readonly List<string> calls = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void InnerScrollViewForwardsDragsAcrossItsDirection()
    {
        var outerView = AddView(canvas, isHorizontal: true, new Vector2(600f, 600f), new Vector2(2000f, 600f));
        var innerView = AddView(outerView.Content!, isHorizontal: false, new Vector2(600f, 600f), new Vector2(600f, 2000f));
        // The finger moves 200 units sideways and 25 upwards. The inner view ignores both and
        // passes the drag to the outer one; the range leaves room for movement around the release.
        Drag(new Vector2(300f, 300f), new Vector2(-40f, 5f), 5);
        Assert.Equal(0f, innerView.Content!.AnchoredPosition.Y);
        Assert.InRange(outerView.Content!.AnchoredPosition.X, -220f, -190f);
        outerView.Content.AnchoredPosition = Vector2.Zero;
        // Leftover speed from the first drag would move the outer view during the second and spoil
        // the check for zero.
        outerView.StopMovement();
        Drag(new Vector2(300f, 300f), new Vector2(5f, 40f), 5);
        Assert.Equal(0f, outerView.Content.AnchoredPosition.X);
        Assert.True(innerView.Content.AnchoredPosition.Y > 100f);
    }

    [Fact]
    public void ScrollCallbackIsCalledAtOnceAndOnEachMove()
    {
        var view = AddView(canvas, isHorizontal: false, new Vector2(600f, 600f), new Vector2(600f, 2000f));
        host.RunFrames(2);
        view.OnScrollCB = () => calls.Add("moved");
        host.RunFrames(3);
        // Assigning the callback triggers one call although nothing moved. Frames without movement
        // add no more.
        Assert.Equal(["moved"], calls);
        view.Content!.AnchoredPosition = new Vector2(0f, 100f);
        host.RunFrames(3);
        Assert.Equal(["moved", "moved"], calls);
    }

    [Fact]
    public void EventTriggerInAListDoesNotBlockScrolling()
    {
        var view = AddView(canvas, isHorizontal: false, new Vector2(600f, 600f), new Vector2(600f, 2000f));
        var button = new SceneObject("button", view.Content!.Transform).AddComponent<HitArea>();
        button.UiRect.Fill();
        button.Owner.AddComponent<EventTriggerCus>().Add(PointerEventKind.BeginDrag, _ => calls.Add("drag"));
        // An event trigger on the scroll view itself must not forward events to itself endlessly.
        view.Owner.AddComponent<EventTriggerCus>();
        Drag(new Vector2(300f, 300f), new Vector2(0f, 40f), 5);
        Assert.InRange(view.Content.AnchoredPosition.Y, 190f, 220f);
        Assert.Equal(["drag"], calls);
    }

    [Fact]
    public void CarouselSelectsAndCentresTheMiddleItem()
    {
        var view = AddView(canvas, isHorizontal: true, new Vector2(600f, 300f), new Vector2(600f, 300f));
        var items = Enumerable.Range(0, 5).Select(i => UiRect.Of(new SceneObject($"{i}", view.Content!.Transform))).ToList();
        items.ForEach(static item => item.SetSize(new Vector2(200f, 300f)));
        view.InitScaleItem(index => calls.Add($"select {index}"));
        view.OnScrollEndDrag = index => calls.Add($"rest {index}");
        // The content spans the item centres, not the items: four gaps of 50 give 200.
        Assert.Equal((200f, 1f), (view.Content!.Width, items[0].Transform.LocalScale.X));
        // The curve receives the distance from the middle divided by half the view's width, here
        // 50 / 300.
        Assert.Equal(view.scaleCurve.Evaluate(50f / 300f), items[1].Transform.LocalScale.X);
        // The middle item is moved to the end of the children, where it is drawn over its
        // neighbours.
        Assert.Equal("0", view.Content.Transform.GetChild(4).Name);

        view.JumpCenterByIndex(3);
        host.RunFrames(10);
        // Jumps and selections count from 1, so item 3 rests at -(3 - 1) * 50 = -100.
        Assert.Equal(-100f, view.Content.AnchoredPosition.X);
        Assert.Equal("select 3", calls[^1]);

        calls.Clear();
        Drag(new Vector2(300f, 150f), new Vector2(8f, 0f), 8);
        host.RunFrames(120);
        Assert.StartsWith("rest ", calls[^1]);
        Assert.Equal(0f, view.Content.AnchoredPosition.X % 50f, 1e-3f);
        // Unlike the selection, the index at rest counts from 0: a content position of -100
        // belongs to index 2. The slice cuts off the text before the number.
        Assert.Equal(-view.Content.AnchoredPosition.X / 50f, float.Parse(calls[^1][5..]), 1e-3f);

        // A jump cancels the remaining movement of a drag.
        Drag(new Vector2(300f, 150f), new Vector2(8f, 0f), 8);
        view.JumpCenterByIndex(5);
        host.RunFrames(120);
        Assert.Equal(-200f, view.Content.AnchoredPosition.X);
    }

    [Fact]
    public void PagedScrollViewSnapsToTheNearestPage()
    {
        var view = AddView(canvas, isHorizontal: true, new Vector2(600f, 600f), new Vector2(3000f, 600f));
        for (var i = 0; i < 5; i++)
        {
            _ = new SceneObject($"{i}", view.Content!.Transform);
        }

        (view.ScrollSensitivity, view.DecelerationRate) = (0.15f, 10f);
        var pageHelper = view.Owner.AddComponent<MyPageScrollRectHelper>();
        pageHelper.SetPageCallBack(page => calls.Add($"{page}"));
        pageHelper.SetPage(-3f);
        // Page numbers outside the range are held to its ends: 99 leads to page 5, at position 1.
        pageHelper.SetPage(99f);
        host.RunFrames(200);
        Assert.Equal(1f, view.HorizontalPosition, 1e-3f);
        pageHelper.Reset();
        host.RunFrames(200);
        Drag(new Vector2(300f, 300f), new Vector2(-25f, 0f), 5);
        host.RunFrames(200);
        // Five pages lie 1 / 4 apart. The drag covers only 125 of a page's 600 units, yet it turns
        // to page 2.
        Assert.Equal(0.25f, view.HorizontalPosition, 1e-3f);

        // A swipe on a touchpad turns the wheel in many frames.
        for (var i = 0; i < 10; i++)
        {
            host.Input.ScrollWheel(-1f);
            host.RunFrames();
        }

        host.RunFrames(200);
        Assert.Equal(0.5f, view.HorizontalPosition, 1e-3f);
        // The ten wheel steps add a single entry, page 3, so a burst of them counts as one turn.
        Assert.Equal(["1", "5", "1", "2", "3"], calls);
    }

    private static ScrollRectCus AddView(Component parent, bool isHorizontal, Vector2 size, Vector2 contentSize)
    {
        // The hit area makes the view a graphic, so that touches can reach it.
        var view = new SceneObject("view", parent.Transform).AddComponent<HitArea>().Owner.AddComponent<ScrollRectCus>();
        UiRect.Of(view).PlaceAt(Vector2.Zero, Vector2.Zero, size);
        (view.IsHorizontal, view.IsVertical) = (isHorizontal, !isHorizontal);
        view.Content = UiRect.Of(new SceneObject("content", view.Transform)).PlaceAt(Vector2.UnitY, default, contentSize);
        return view;
    }

    private void Drag(Vector2 start, Vector2 step, int steps)
    {
        // Only graphics that have been drawn receive touches.
        host.RunFrames();
        // Counts up to and including steps: the first touch puts the finger down at the start, and
        // the others each move it by one step.
        for (var i = 0; i <= steps; i++)
        {
            host.Input.Touch(0, start.X + step.X * i, start.Y + step.Y * i);
            host.RunFrames();
        }

        host.Input.LiftFinger(0);
        host.RunFrames();
    }
}
