using System.Numerics;
using FleetEngine;
using UITweening;

namespace FleetClient.Tests;

public sealed class ScrollLoopTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly List<int> filled = [];
    private readonly ScrollRectCus view;
    private readonly SceneObject item;
    private int created;

    public ScrollLoopTests()
    {
        var canvas = new SceneObject("canvas").AddComponent<Canvas>();
        view = new SceneObject("view", canvas.Transform).AddComponent<ScrollRectCus>();
        UiRect.Of(view).PlaceAt(Vector2.Zero, Vector2.Zero, new Vector2(600f, 800f));
        view.Content = UiRect.Of(new SceneObject("content", view.Transform));
        var grid = view.Content.Owner.AddComponent<GridLayoutGroupCus>();
        (grid.CellSize, grid.Spacing, grid.Padding) = (new Vector2(280f, 100f), new Vector2(20f, 10f), new Vector4(10f));
        item = new SceneObject("item", view.Content.Transform);
        Anchor(new Vector2(0f, 1f), Vector2.One);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void RowsAreReusedWhenTheyScrollOut()
    {
        var list = MakeList();
        list.SetCount(1000);
        Assert.Equal(Enumerable.Range(0, 18), filled);
        Assert.Equal((18, 500 * 110f + 10f), (created, view.Content!.Height));
        ScrollTo(110f);
        Assert.Equal(18, filled.Count);
        ScrollTo(111f);
        Assert.Equal([18, 19], filled[18..]);
        Assert.Equal(new Vector2(310f, -10f - 9 * 110f), Corner("item19"));
        ScrollTo(101f);
        ScrollTo(99f);
        Assert.Equal([0, 1], filled[20..]);

        // A jump over any distance fills each item once. Indexes after the last entry aren't filled.
        filled.Clear();
        list.JumpToIndex(500);
        Assert.Equal(Enumerable.Range(498, 18), filled.Order());
        list.JumpToEnd();
        Assert.Equal(999, filled.Max());
        Assert.Equal(18, created);
        ScrollTo(1e6f);
        Assert.Equal(999, filled.Max());
    }

    [Fact]
    public void ChangedCountKeepsTheScrollPosition()
    {
        var list = MakeList();
        list.SetCount(17);
        ScrollTo(150f);
        Assert.Equal(17, filled.Count);
        list.SetCount(100);
        Assert.Equal(2, filled[17..].Min());
        filled.Clear();
        list.SetCount(100);
        Assert.Equal(Enumerable.Range(2, 18), filled.Order());
        list.SetCount(3);
        Assert.Equal(3, Items().Count(static one => one.Transform.LocalScale.X > 0f));
        list.SetCount(0);
        Assert.DoesNotContain(Items(), static one => one.Transform.LocalScale.X > 0f);

        // A larger viewport needs more items.
        list.SetCount(100);
        UiRect.Of(view).SetHeight(1100f);
        host.RunFrames();
        Assert.Equal(24, created);
        list.Destroy();
        view.Content!.AnchoredPosition = new Vector2(0f, 900f);
        host.RunFrames();
        Assert.Equal(24, created);
    }

    [Theory]
    [InlineData(0f, 0f, 1f, 0f, ScrollMode.BottomToTop, 10, 560)]
    [InlineData(0f, 0f, 0f, 1f, ScrollMode.LeftToRight, 10, -560)]
    [InlineData(1f, 0f, 1f, 1f, ScrollMode.RightToLeft, -290, -560)]
    public void ContentAnchorsDecideTheScrollDirection(
        float left, float bottom, float right, float top, ScrollMode mode, float x, float y)
    {
        Anchor(new Vector2(left, bottom), new Vector2(right, top));
        var list = MakeList();
        list.SetCount(1000);
        Assert.Equal(mode == ScrollMode.BottomToTop, view.IsVertical);
        var perLine = view.IsVertical ? 2 : 7;
        var index = view.IsVertical ? 10 : 5;
        index = mode == ScrollMode.RightToLeft ? index + perLine : index;
        Assert.Equal(new Vector2(x, y) + new Vector2(mode == ScrollMode.RightToLeft ? -20f : 0f, 0f),
            Corner($"item{index}"));
        list.JumpToIndex(500);
        Assert.Contains(500, filled);
        Assert.Equal(500 / perLine, list.GetStartIndex());
        host.RunFrames(5);
        Assert.Equal(500 / perLine, list.GetStartIndex());
    }

    [Fact]
    public void ItemsCanAppearOneByOneWithAFade()
    {
        var list = MakeList(isAsync: true, isAnimated: true);
        list.SetCount(18);
        host.RunFrames(1, 0.02);
        Assert.InRange(created, 0, 1);
        host.RunFrames(9, 0.02);
        Assert.InRange(created, 8, 10);
        Assert.True(Item("item0").GetComponent<CanvasGroup>()!.Alpha > Item("item7").GetComponent<CanvasGroup>()!.Alpha);
        host.RunFrames(30, 0.02);
        Assert.Equal(Enumerable.Range(0, 18), filled);

        // Items that are added later appear without a fade.
        list.SetCount(4);
        list.SetCount(18);
        var later = MakeList(isAnimated: true);
        later.SetCount(1);
        later.SetCount(2);
        Assert.False(Items()[^1].GetComponent<UITweenAlpha>()!.Enabled);
        Assert.Equal(1f, Items()[^1].GetComponent<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void MissingItemsAreCreatedWhenTheirEntriesAppear()
    {
        var list = MakeList(isAsync: true);
        list.SetCount(1);
        host.RunFrames(2, 0.03);
        Assert.Equal(1, created);
        list.SetCount(100);
        list.JumpToEnd();
        host.RunFrames(60, 0.03);
        Assert.Equal(16, created);
        list.JumpToIndex(0);
        host.RunFrames(60, 0.03);
        Assert.Equal(18, created);
    }

    [Fact]
    public void ViewportTooNarrowForAnItemIsReported()
    {
        UiRect.Of(view).SetWidth(200f);
        MakeList().SetCount(10);
        Assert.Equal(0, created);
        host.ExpectError("行列可以包含的最大个数不能是0");
    }

    private ScrollViewLoop MakeList(bool isAsync = false, bool isAnimated = false) =>
        new(view, item, Count, (index, _) => filled.Add(index), isAsync, isAnimated, hasChildAnim: false);

    private void Count(int index, SceneObject made)
    {
        created++;
        // Some items have a centred pivot, such as buttons that shrink when pressed.
        UiRect.Of(made).Pivot = new Vector2(0.5f);
    }

    private void Anchor(Vector2 min, Vector2 max)
    {
        view.Content!.SetAnchors(min, max);
        view.Content.SizeDelta = Vector2.Zero;
    }

    private void ScrollTo(float y)
    {
        view.Content!.AnchoredPosition = new Vector2(0f, y);
        view.StopMovement();
        host.RunFrames(1, 0.0001);
    }

    private List<UiRect> Items() =>
        [.. view.Content!.Owner.GetComponentsInChildren<UiRect>().Where(static one => one.Name.StartsWith("item"))];

    /// <summary>Position of the item's corner at the start of the list, independent of its pivot.</summary>
    private Vector2 Corner(string name) =>
        Item(name) is var one ? one.AnchoredPosition - one.Size * (one.Pivot - one.AnchorMin) : default;

    private UiRect Item(string name) => Items().First(one => one.Name == name);
}
