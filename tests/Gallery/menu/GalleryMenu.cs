/*
 * Builds the gallery's page menu on its own canvas, which is kept across scene changes, and keeps
 * the marked row in step with GalleryPages. Open makes the canvas and calls Build, which has to
 * run before FrameUpdate or TogglePanel because it sets pages and panel. A row or a Page key asks
 * GalleryPages for a page, and the mark moves when the PageOpened event comes back to
 * UpdateSelection. Rows and pages.All are matched by index, so the two must keep the same order.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>
/// Menu with the list of pages. Opens with the button at the left edge or the Tab key. Page Up and Page Down switch pages
/// directly.
/// </summary>
internal sealed class GalleryMenu : Component, IFrameUpdate
{
    private const int Order = 29000;
    private const float Width = 620f;

    private readonly List<Toggle> rows = [];
    private GalleryPages pages = null!;
    private SlidingPanel panel = null!;

    public static void Open(GalleryPages pages)
    {
        var canvas = UiKit.Canvas("Menu", order: Order);
        canvas.Owner.KeepAcrossScenes();
        canvas.Owner.AddComponent<GalleryMenu>().Build(canvas, pages);
        canvas.Owner.AddComponent<FrameMeter>();
    }

    public void FrameUpdate()
    {
        // Keys typed into a text field must not open the menu or change the page.
        if (InputField.IsAnyEditing)
        {
            return;
        }

        if (Input.WasPressed(Key.Tab))
        {
            TogglePanel();
        }

        if (Input.WasPressed(Key.PageDown) || Input.WasPressed(Key.PageUp))
        {
            // With both keys pressed in one frame Page Down wins, so the step is +1.
            pages.MoveBy(Input.WasPressed(Key.PageDown) ? 1 : -1);
        }
    }

    private void Build(Canvas canvas, GalleryPages allPages)
    {
        pages = allPages;
        var openButton = UiKit.Button(canvas, "≡", TogglePanel);
        UiRect.Of(openButton).PlaceAt(new Vector2(0f, 0.5f), new Vector2(-8f, 0f), new Vector2(52f, 120f));

        var background = UiKit.Panel(canvas, "Pages");
        // The anchors span the whole left edge, so a height delta of -80 with an offset of 40
        // leaves 40 units free above and below the panel.
        background.UiRect.SetAnchors(Vector2.Zero, Vector2.UnitY);
        (background.UiRect.Pivot, background.UiRect.SizeDelta) = (Vector2.Zero, new Vector2(Width, -80f));
        background.UiRect.AnchoredPosition = new Vector2(56f, 40f);
        background.Color = background.Color with { A = 1f };
        panel = background.Owner.AddComponent<SlidingPanel>();
        panel.From = new Vector2(-80f, 0f);

        var title = UiKit.Text(background, "Gallery", UiTheme.TitleSize);
        title.UiRect.PlaceAt(new Vector2(0f, 1f), new Vector2(36f, -24f), new Vector2(Width - 72f, 64f));
        var list = UiKit.List(background, spacing: 4f);
        UiRect.Of(list).Fill(24f, 24f, 16f, 104f);
        foreach (var page in pages.All)
        {
            AddRow(list, page);
        }

        // The panel starts closed. TogglePanel reads this flag, so the first press shows it.
        background.Owner.Active = false;
        // Subscribed once all rows exist. The direct call after it marks a page that was opened
        // before the menu began to listen.
        pages.PageOpened += UpdateSelection;
        UpdateSelection();
    }

    private void AddRow(ScrollView list, GalleryPage page)
    {
        var row = new SceneObject(page.Title, list.Content!.Transform).AddComponent<PanelShape>();
        (row.Color, row.Border, row.Cuts) = (UiTheme.Inset, UiTheme.Border with { A = 0.5f }, UiTheme.ControlCuts);
        var toggle = row.Owner.AddComponent<Toggle>();
        toggle.Colors = UiTheme.States;
        var selectionMark = new SceneObject("Mark", row.Transform).AddComponent<PanelShape>();
        (selectionMark.Color, selectionMark.IsRaycastTarget) = (UiTheme.Accent, false);
        selectionMark.UiRect.SetAnchors(Vector2.Zero, Vector2.UnitY);
        (selectionMark.UiRect.Pivot, selectionMark.UiRect.SizeDelta) = (Vector2.Zero, new Vector2(6f, 0f));
        selectionMark.UiRect.AnchoredPosition = Vector2.Zero;
        toggle.Check = selectionMark;

        var label = UiKit.Text(row, page.Title);
        label.UiRect.Fill(28f, 0f, 12f, 0f);
        label.Wraps = false;
        UiKit.SetPreferredSize(toggle, -1f, 64f);
        // The new value is ignored, so a click on the row already marked also shows its page and
        // closes the panel.
        toggle.ValueChanged += _ =>
        {
            pages.Show(page);
            panel.Hide();
        };
        rows.Add(toggle);
    }

    private void TogglePanel()
    {
        if (panel.Owner.Active)
        {
            panel.Hide();
        }
        else
        {
            panel.Show();
        }
    }

    private void UpdateSelection()
    {
        for (var i = 0; i < rows.Count; i++)
        {
            // Set silently because a ValueChanged here would run the row's handler, which opens a
            // page and hides the panel.
            rows[i].SetSilently(pages.All[i] == pages.Open);
        }
    }
}
