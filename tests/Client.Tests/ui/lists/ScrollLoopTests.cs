/*
 * Tests ScrollViewLoop, which shows a long list with a few items that it moves and refills while
 * the content scrolls. The constructor builds a 600 x 800 view with a grid, and CreateList
 * attaches a loop whose callbacks count created items and record each filled index. Tests change
 * the count, jump or scroll, then compare these records with the indexes that should be visible.
 * Content anchors must be set before the loop is created, as they decide its direction.
 */
using System.Numerics;
using FleetEngine;
using UITweening;

namespace FleetClient.Tests;

public sealed class ScrollLoopTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    /// <summary>
    /// Grows in the order of the fill calls. Tests slice it at a known length, or clear it, to see
    /// only the fills of the latest step.
    /// </summary>
    private readonly List<int> filledIndices = [];
    private readonly ScrollRectCus scrollView;
    private readonly SceneObject itemTemplate;
    private int createdCount;

    public ScrollLoopTests()
    {
        var canvas = new SceneObject("canvas").AddComponent<Canvas>();
        scrollView = new SceneObject("view", canvas.Transform).AddComponent<ScrollRectCus>();
        UiRect.Of(scrollView).PlaceAt(Vector2.Zero, Vector2.Zero, new Vector2(600f, 800f));
        scrollView.Content = UiRect.Of(new SceneObject("content", scrollView.Transform));
        var grid = scrollView.Content.Owner.AddComponent<GridLayoutGroupCus>();
        (grid.CellSize, grid.Spacing, grid.Padding) = (new Vector2(280f, 100f), new Vector2(20f, 10f), new Vector4(10f));
        itemTemplate = new SceneObject("item", scrollView.Content.Transform);
        SetContentAnchors(new Vector2(0f, 1f), Vector2.One);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void RowsAreReusedWhenTheyScrollOut()
    {
        var list = CreateList();
        list.SetCount(1000);
        // Nine rows of two items cover the 800 units of the view, including rows that are partly
        // visible.
        Assert.Equal(Enumerable.Range(0, 18), filledIndices);
        Assert.Equal((18, 500 * 110f + 10f), (createdCount, scrollView.Content!.Height));
        ScrollTo(110f);
        Assert.Equal(18, filledIndices.Count);
        // Row 0 ends at 10 + 100 = 110. One unit further it is out of view, and its two items
        // become entries 18 and 19 in row 9.
        ScrollTo(111f);
        Assert.Equal([18, 19], filledIndices[18..]);
        Assert.Equal(new Vector2(310f, -10f - 9 * 110f), GetItemCorner("item19"));
        ScrollTo(101f);
        ScrollTo(99f);
        // The two steps back fill entries 0 and 1 once in total, not once per step.
        Assert.Equal([0, 1], filledIndices[20..]);

        // A jump over any distance fills each item once. Indexes after the last entry aren't filled.
        filledIndices.Clear();
        list.JumpToIndex(500);
        // Entry 500 is in row 250. The nine rows in use start one row earlier, at entry 498.
        Assert.Equal(Enumerable.Range(498, 18), filledIndices.Order());
        list.JumpToEnd();
        Assert.Equal(999, filledIndices.Max());
        Assert.Equal(18, createdCount);
        ScrollTo(1e6f);
        Assert.Equal(999, filledIndices.Max());
    }

    [Fact]
    public void ChangedCountKeepsTheScrollPosition()
    {
        var list = CreateList();
        list.SetCount(17);
        ScrollTo(150f);
        // Row 0 is out of view, but entries 17 and 18 don't exist, so the freed items aren't
        // filled.
        Assert.Equal(17, filledIndices.Count);
        list.SetCount(100);
        // The lowest new index is 2, not 0: the list still starts at row 1 after the count has
        // changed.
        Assert.Equal(2, filledIndices[17..].Min());
        filledIndices.Clear();
        // Setting the same count again refills each item in use, which is how changed data reaches
        // the screen.
        list.SetCount(100);
        Assert.Equal(Enumerable.Range(2, 18), filledIndices.Order());
        list.SetCount(3);
        // Surplus items are hidden by a scale of zero, so visibility is judged by scale here.
        Assert.Equal(3, FindItems().Count(static item => item.Transform.LocalScale.X > 0f));
        list.SetCount(0);
        Assert.DoesNotContain(FindItems(), static item => item.Transform.LocalScale.X > 0f);

        // A larger viewport needs more items.
        list.SetCount(100);
        UiRect.Of(scrollView).SetHeight(1100f);
        host.RunFrames();
        // The height of 1100 needs twelve rows of two, so six items join the existing 18.
        Assert.Equal(24, createdCount);
        list.Destroy();
        scrollView.Content!.AnchoredPosition = new Vector2(0f, 900f);
        host.RunFrames();
        // After Destroy, the list no longer reacts to scrolling.
        Assert.Equal(24, createdCount);
    }

    [Theory]
    [InlineData(0f, 0f, 1f, 0f, ScrollMode.BottomToTop, 10, 560)]
    [InlineData(0f, 0f, 0f, 1f, ScrollMode.LeftToRight, 10, -560)]
    [InlineData(1f, 0f, 1f, 1f, ScrollMode.RightToLeft, -290, -560)]
    public void ContentAnchorsDecideTheScrollDirection(
        float left, float bottom, float right, float top, ScrollMode mode, float x, float y)
    {
        SetContentAnchors(new Vector2(left, bottom), new Vector2(right, top));
        var list = CreateList();
        list.SetCount(1000);
        Assert.Equal(mode == ScrollMode.BottomToTop, scrollView.IsVertical);
        // A horizontal list fills columns: 7 * 110 - 10 + 2 * 10 = 780 fits into the height of
        // 800, while an eighth item would not.
        var itemsPerLine = scrollView.IsVertical ? 2 : 7;
        var index = scrollView.IsVertical ? 10 : 5;
        // From right to left, the item in the second column is checked. Its corner is 10 + 300 =
        // 310 from the right edge, which the expected value writes as -290 - 20.
        index = mode == ScrollMode.RightToLeft ? index + itemsPerLine : index;
        Assert.Equal(new Vector2(x, y) + new Vector2(mode == ScrollMode.RightToLeft ? -20f : 0f, 0f),
            GetItemCorner($"item{index}"));
        list.JumpToIndex(500);
        Assert.Contains(500, filledIndices);
        // GetStartIndex counts lines, not entries: 250 for two items per line, 71 for seven. The
        // frames that follow prove that the position holds.
        Assert.Equal(500 / itemsPerLine, list.GetStartIndex());
        host.RunFrames(5);
        Assert.Equal(500 / itemsPerLine, list.GetStartIndex());
    }

    [Fact]
    public void ItemsCanAppearOneByOneWithAFade()
    {
        var list = CreateList(isAsync: true, isAnimated: true);
        list.SetCount(18);
        host.RunFrames(1, 0.02);
        // Asynchronous creation is spread over the frames, at most one item in the first and about
        // one in each of the next nine.
        Assert.InRange(createdCount, 0, 1);
        host.RunFrames(9, 0.02);
        Assert.InRange(createdCount, 8, 10);
        // The first item has been fading in for longer, so it is more opaque than the eighth.
        Assert.True(Item("item0").GetComponent<CanvasGroup>()!.Alpha > Item("item7").GetComponent<CanvasGroup>()!.Alpha);
        host.RunFrames(30, 0.02);
        Assert.Equal(Enumerable.Range(0, 18), filledIndices);

        // Items that are added later appear without a fade.
        list.SetCount(4);
        list.SetCount(18);
        var animatedList = CreateList(isAnimated: true);
        animatedList.SetCount(1);
        animatedList.SetCount(2);
        Assert.False(FindItems()[^1].GetComponent<UITweenAlpha>()!.Enabled);
        Assert.Equal(1f, FindItems()[^1].GetComponent<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void MissingItemsAreCreatedWhenTheirEntriesAppear()
    {
        var list = CreateList(isAsync: true);
        list.SetCount(1);
        host.RunFrames(2, 0.03);
        Assert.Equal(1, createdCount);
        list.SetCount(100);
        list.JumpToEnd();
        host.RunFrames(60, 0.03);
        // At the end, the view starts in row 42 of 50, so only rows 42 to 49 have entries: 16
        // items. The last two are created when the jump to the start fills nine rows.
        Assert.Equal(16, createdCount);
        list.JumpToIndex(0);
        host.RunFrames(60, 0.03);
        Assert.Equal(18, createdCount);
    }

    [Fact]
    public void ViewportTooNarrowForAnItemIsReported()
    {
        // Without the padding, 180 units remain, less than one cell of 280. The list must report
        // this and create nothing.
        UiRect.Of(scrollView).SetWidth(200f);
        CreateList().SetCount(10);
        Assert.Equal(0, createdCount);
        host.ExpectError("行列可以包含的最大个数不能是0");
    }

    private ScrollViewLoop CreateList(bool isAsync = false, bool isAnimated = false) =>
        new(scrollView, itemTemplate, Count, (index, _) => filledIndices.Add(index), isAsync, isAnimated, hasChildAnim: false);

    private void Count(int index, SceneObject createdItem)
    {
        createdCount++;
        // Some items have a centred pivot, such as buttons that shrink when pressed.
        UiRect.Of(createdItem).Pivot = new Vector2(0.5f);
    }

    private void SetContentAnchors(Vector2 min, Vector2 max)
    {
        scrollView.Content!.SetAnchors(min, max);
        scrollView.Content.SizeDelta = Vector2.Zero;
    }

    private void ScrollTo(float y)
    {
        // Stopping the movement and running a very short frame lets the list react to exactly this
        // position, without inertia changing it.
        scrollView.Content!.AnchoredPosition = new Vector2(0f, y);
        scrollView.StopMovement();
        host.RunFrames(1, 0.0001);
    }

    private List<UiRect> FindItems() =>
        [.. scrollView.Content!.Owner.GetComponentsInChildren<UiRect>().Where(static item => item.Name.StartsWith("item"))];

    /// <summary>Position of the item's corner at the start of the list, independent of its pivot.</summary>
    private Vector2 GetItemCorner(string name) =>
        Item(name) is var item ? item.AnchoredPosition - item.Size * (item.Pivot - item.AnchorMin) : default;

    private UiRect Item(string name) => FindItems().First(item => item.Name == name);
}
