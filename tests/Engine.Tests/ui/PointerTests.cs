/*
 * Checks which objects receive pointer events, and in which order, when simulated fingers touch,
 * move and lift. PressWatcher and DragWatcher write each event they get, with the name of their
 * object, into the list of the test, so one comparison covers the order across several objects and
 * both watchers. Item creates the 100 by 100 targets with a PressWatcher. The hit tests skip the
 * fingers and ask UiEvents for the objects under a point.
 */
namespace FleetEngine.Tests;

public sealed class PointerTests : IDisposable
{
    private readonly UiFixture ui = new();
    private readonly List<string> calls = [];

    public void Dispose() => ui.Dispose();

    [Fact]
    public void ATapEntersPressesReleasesAndClicks()
    {
        Item("a", 0f);
        ui.Touch(50f, 50f);
        // However long the finger rests, lifting it on the same object is still a click.
        ui.Host.RunFrames(300);
        ui.LiftFinger();
        Assert.Equal(["a enter", "a down", "a up", "a click"], calls);
    }

    [Fact]
    public void PointerMovedToANeighbourEntersItWithoutClick()
    {
        Item("a", 0f);
        Item("b", 100f);
        ui.Touch(50f, 50f);
        ui.Touch(150f, 50f);
        ui.LiftFinger();
        // The object that was pressed gets the up event, although the finger has left it. The
        // neighbour is only entered.
        Assert.Equal(["a enter", "a down", "a exit", "b enter", "a up"], calls);
    }

    [Fact]
    public void DraggableObjectIsStillClicked()
    {
        Item("a", 0f).Owner.AddComponent<DragWatcher>().Calls = calls;
        ui.Touch(10f, 50f);
        // Five pixels are too few to start a drag, so this move records nothing. The next one, 20
        // pixels from the start, gives begin and the first drag.
        ui.Touch(15f, 50f);
        ui.Touch(30f, 50f);
        ui.Touch(40f, 50f);
        ui.LiftFinger();
        Assert.Equal(
            ["a enter", "a down", "a potential", "a begin", "a drag", "a drag", "a end", "a up", "a click"], calls);
    }

    [Fact]
    public void DragOfAnOuterObjectCancelsTheClick()
    {
        var list = ui.Add<Image>("list", new Rect(0f, 0f, 300f, 100f));
        list.Owner.AddComponent<DragWatcher>().Calls = calls;
        Item("a", 0f, list);
        ui.Touch(10f, 50f);
        ui.Touch(60f, 50f);
        ui.LiftFinger();
        // When the list starts to drag, the pressed child is released at once: its up comes before
        // the begin, and no click follows. An object that handles both drag and click itself, as
        // in the test above, keeps its click.
        Assert.Equal(["a enter", "a down", "list potential", "a up", "list begin", "list drag", "list end"], calls);
    }

    /// <summary>
    /// A double click on a button that closes a panel must not hit what is behind the panel, even if the first click causes a
    /// long frame.
    /// </summary>
    [Theory]
    [InlineData(20, 1.0 / 60)]
    [InlineData(1, 1.0)]
    public void SecondClickOfADoubleClickHitsNothingElse(int frameCount, double secondsPerFrame)
    {
        // Both items cover the same area. The one added later lies in front and takes the first
        // tap.
        var (back, front) = (Item("back", 0f), Item("front", 0f));
        ui.Tap(50f, 50f);
        front.Owner.Active = false;
        ui.Host.RunFrames(frameCount - 1, secondsPerFrame);
        // Goes through ui.Input so that the RunFrames call below sets the length of the frame that
        // sees the touch. The cases are twenty frames of a sixtieth of a second, and a single
        // frame of a whole second.
        ui.Input.Touch(0, 50f, 50f);
        ui.Host.RunFrames(1, secondsPerFrame);
        ui.LiftFinger();
        Assert.DoesNotContain("back down", calls);

        ui.Host.RunFrames(10);
        ui.Tap(50f, 50f);
        Assert.Equal("back click", calls[^1]);
        back.Owner.Active = false;
        ui.Touch(50f, 50f);
        // Nothing lies under the finger any more, but a touch so soon after the click still counts
        // as being over the UI, so the world behind doesn't react to it either. After the pause of
        // 30 frames it no longer does.
        Assert.True(Fingers.All[0].StartedOverUi);
        ui.LiftFinger();
        ui.Host.RunFrames(30);
        ui.Touch(50f, 50f);
        Assert.False(Fingers.All[0].StartedOverUi);
    }

    [Fact]
    public void MirroredFingerClicksNothing()
    {
        Item("a", 0f);
        ui.Host.Input.Press(Fingers.MirrorKey);
        // This is the point opposite to 50, 50 through the middle of the screen, so the mirrored
        // finger falls on the item and must still cause no event.
        ui.Tap(App.ScreenWidth - 50f, App.ScreenHeight - 50f);
        Assert.Empty(calls);
    }

    [Fact]
    public void HitTestRespectsRaycastSettings()
    {
        var front = Item("front", 0f);
        var back = Item("back", 0f);
        // The first sibling is drawn behind the others, and hits are listed from front to back.
        back.Transform.SetAsFirstSibling();
        var group = front.Owner.AddComponent<CanvasGroup>();
        ui.Host.RunFrames();
        Assert.Equal(["front", "back"], GetHitNames(50f));

        group.BlocksRaycasts = false;
        ui.Host.RunFrames();
        Assert.Equal(["back"], GetHitNames(50f));

        // Negative padding enlarges the area. The third value moves the right edge from 100 to
        // 150, so 140 now hits.
        back.RaycastPadding = new System.Numerics.Vector4(0f, 0f, -50f, 0f);
        Assert.Equal(["back"], GetHitNames(140f));

        // The filter accepts only points right of x 60: 50 now misses, while 90 still hits.
        back.Owner.AddComponent<Hole>();
        Assert.Empty(GetHitNames(50f));
        Assert.Equal(["back"], GetHitNames(90f));

        back.IsRaycastTarget = false;
        Assert.Empty(GetHitNames(90f));
        Assert.True(Fingers.GetUiHits(new(50f, 50f)).Count == 0);
    }

    [Fact]
    public void EventTriggerRunsHandlersInOrderOfAddition()
    {
        var item = ui.Add<Image>("a", new Rect(0f, 0f, 100f, 100f));
        var trigger = item.Owner.AddComponent<EventTrigger>();
        void RecordFirst(PointerEvent pointer) => calls.Add("first");
        trigger.Add(PointerEventKind.Click, RecordFirst);
        trigger.Add(PointerEventKind.Click, _ => calls.Add("second"));
        // The same handler is added twice on purpose: it must run twice, with the other one
        // between, and not be merged or grouped.
        trigger.Add(PointerEventKind.Click, RecordFirst);
        ui.Host.RunFrames();
        ui.Tap(50f, 50f);
        Assert.Equal(["first", "second", "first"], calls);

        trigger.Clear();
        ui.Tap(50f, 50f);
        Assert.Equal(3, calls.Count);
    }

    private Image Item(string name, float x, Component? parent = null)
    {
        var item = ui.Add<Image>(name, new Rect(x, 0f, 100f, 100f), parent);
        item.Owner.AddComponent<PressWatcher>().Calls = calls;
        ui.Host.RunFrames();
        return item;
    }

    /// <summary>
    /// The height of 50 is the middle of the items, so a test varies x alone.
    /// </summary>
    private static string[] GetHitNames(float x)
    {
        var hits = new List<SceneObject>();
        UiEvents.FindHits(new(x, 50f), hits);
        return [.. hits.Select(hit => hit.Name)];
    }

    private sealed class Hole : Component, IRaycastFilter
    {
        public bool IsRaycastLocationValid(System.Numerics.Vector2 screenPoint, Camera? camera) => screenPoint.X > 60f;
    }

    private sealed class PressWatcher : Component,
        IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler
    {
        /// <summary>
        /// Item replaces this list by the one of the test; without that, events would go unseen
        /// into a list of the watcher's own.
        /// </summary>
        public List<string> Calls = [];

        public void OnPointerEnter(PointerEvent pointer) => Calls.Add($"{Name} enter");

        public void OnPointerExit(PointerEvent pointer) => Calls.Add($"{Name} exit");

        public void OnPointerDown(PointerEvent pointer) => Calls.Add($"{Name} down");

        public void OnPointerUp(PointerEvent pointer) => Calls.Add($"{Name} up");

        public void OnPointerClick(PointerEvent pointer) => Calls.Add($"{Name} click");
    }

    private sealed class DragWatcher : Component,
        IPotentialDragHandler, IBeginDragHandler, IDragHandler, IEndDragHandler
    {
        public List<string> Calls = [];

        public void OnPotentialDrag(PointerEvent pointer) => Calls.Add($"{Name} potential");

        public void OnBeginDrag(PointerEvent pointer) => Calls.Add($"{Name} begin");

        public void OnDrag(PointerEvent pointer) => Calls.Add($"{Name} drag");

        public void OnEndDrag(PointerEvent pointer) => Calls.Add($"{Name} end");
    }
}
