/*
 * Fills the "Lists" template with generated content to exercise three kinds of scrolling: a long
 * list with reused rows, a carousel that scales its items, and a view that moves page by page.
 * SamplePage calls Open once content can be loaded, and each Add method then looks up its own
 * scroll view by name in the template. The carousel and the pages share AddCard, which leaves size
 * and position to the caller.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>A list of 1,000 rows that recycles its items, a carousel, and a page view.</summary>
internal sealed class ListsPage : SamplePage
{
    private static readonly string[] shipClasses = ["护卫舰 Frigate", "驱逐舰 Destroyer", "巡洋舰 Cruiser", "航母 Carrier"];

    private static readonly Color[] cardColors = [UiTheme.Accent, UiTheme.Warning, UiTheme.Enemy, UiTheme.Text];

    public override string Title => "Panels: lists";

    public override int Order => 31;

    protected override void Open(Canvas canvas)
    {
        var parts = ShowSample(canvas, "Lists");
        AddRecyclingList(parts);
        AddCarousel(parts);
        AddPages(parts);
    }

    private static void AddRecyclingList(UIReference parts)
    {
        var view = parts.Transform.FindRecursive("list")!.GetComponent<ScrollRectCus>()!;
        var grid = view.Content!.GetComponent<GridLayoutGroupCus>()!;
        // Only the width is replaced, so a row spans the viewport and keeps the height set in the
        // template.
        grid.CellSize = grid.CellSize with { X = view.Viewport.Width };
        var item = view.Transform.FindRecursive("tempItem")!.Owner;
        var list = new ScrollViewLoop(view, item, null, FillRow, asnycCreateItem: true, needPlayAnim: true, false);
        list.SetCount(1000);
        OnClick(parts, "btnTop", () => list.JumpToIndex(0));
        // Indexes start at 0 while captions start at 1, so this jumps to the row captioned 500.
        OnClick(parts, "btnMiddle", () => list.JumpToIndex(499));
        OnClick(parts, "btnEnd", () => list.JumpToEndAnim(0.6f));
    }

    /// <summary>
    /// The text depends on the index alone and both texts are overwritten, so a reused row keeps
    /// nothing of its former index.
    /// </summary>
    private static void FillRow(int index, SceneObject row)
    {
        // Gives scattered but repeatable numbers: index 0 shows 7919, and index 1 shows 15838 %
        // 10007 = 5831. Both factors are prime, so no number repeats within the 1,000 rows.
        row.GetComponent<ButtonCus>()!.Caption = $"{index + 1}　Vessel {(index + 1) * 7919 % 10007:0000}";
        row.Transform.FindRecursive("Value")!.GetComponent<TextCus>()!.Text = shipClasses[index % shipClasses.Length];
    }

    private static void AddCarousel(UIReference parts)
    {
        var view = parts.Transform.FindRecursive("cards")!.GetComponent<ScrollRectCus>()!;
        // At 42% of the viewport's width, two whole cards and part of a third fit side by side.
        var size = new Vector2(view.Viewport.Width * 0.42f, view.Viewport.Height);
        view.Content!.SetHeight(size.Y);
        for (var i = 0; i < 8; i++)
        {
            AddCard(view.Content, shipClasses[i % shipClasses.Length], cardColors[i % cardColors.Length]).SetSize(size);
        }

        var text = (TextCus)parts.GetComponentByName("txtCard")!;
        text.Text = "1 / 8";
        // Registered before the jump below, so that the text can follow it.
        view.InitScaleItem(index => text.Text = $"{index} / 8");
        view.JumpCenterByIndex(3);
    }

    private static void AddPages(UIReference parts)
    {
        var view = parts.Transform.FindRecursive("pages")!.GetComponent<ScrollRectCus>()!;
        var size = view.Viewport.Size;
        view.Content!.SetSize(size with { X = size.X * 4f });
        for (var i = 0; i < 4; i++)
        {
            // Each page is inset by 10 on both sides. In a viewport 1000 wide, the second page
            // starts at 1010 and is 980 wide, which leaves a gap of 20 between neighbours. The
            // colour index doesn't wrap as it does in the carousel, so a fifth page would need a
            // fifth colour.
            AddCard(view.Content, $"第 {i + 1} 页 Page {i + 1}", cardColors[i])
                .PlaceAt(Vector2.Zero, new Vector2(size.X * i + 10f, 0f), size with { X = size.X - 20f });
        }

        var text = (TextCus)parts.GetComponentByName("txtPage")!;
        var pageView = view.GetComponent<MyPageScrollRectHelper>()!;
        pageView.SetPageCallBack(page => text.Text = $"{page} / 4");
        pageView.SetPage(1f);
    }

    private static UiRect AddCard(Component parent, string title, Color color)
    {
        // The card is no raycast target, so its shape takes no pointer input itself.
        var card = new SceneObject(title, parent.Transform).AddComponent<PanelShape>();
        (card.Color, card.LowerColor) = (Color.Lerp(UiTheme.Space, color, 0.3f), Color.Lerp(UiTheme.Space, color, 0.12f));
        (card.Border, card.Cuts, card.IsRaycastTarget) = (color with { A = 0.8f }, UiTheme.PanelCuts, false);
        UiKit.Text(card, title, UiTheme.BodySize, TextAnchor.MiddleCenter).UiRect.Fill(16f, 16f, 16f, 16f);
        return card.UiRect;
    }

    /// <summary>
    /// The name must belong to a ButtonCus in the template: another type fails at the cast, and a
    /// missing control fails when the handler is added.
    /// </summary>
    private static void OnClick(UIReference parts, string name, Action onClick) =>
        ((ButtonCus)parts.GetComponentByName(name)!).Clicked += onClick;
}
