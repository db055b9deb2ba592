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
        if (InputField.IsAnyEditing)
        {
            return;
        }

        if (Input.WasPressed(Key.Tab))
        {
            Turn();
        }

        if (Input.WasPressed(Key.PageDown) || Input.WasPressed(Key.PageUp))
        {
            pages.Step(Input.WasPressed(Key.PageDown) ? 1 : -1);
        }
    }

    private void Build(Canvas canvas, GalleryPages from)
    {
        pages = from;
        var opener = UiKit.Button(canvas, "≡", Turn);
        UiRect.Of(opener).PlaceAt(new Vector2(0f, 0.5f), new Vector2(-8f, 0f), new Vector2(52f, 120f));

        var back = UiKit.Panel(canvas, "Pages");
        back.UiRect.SetAnchors(Vector2.Zero, Vector2.UnitY);
        (back.UiRect.Pivot, back.UiRect.SizeDelta) = (Vector2.Zero, new Vector2(Width, -80f));
        back.UiRect.AnchoredPosition = new Vector2(56f, 40f);
        back.Color = back.Color with { A = 1f };
        panel = back.Owner.AddComponent<SlidingPanel>();
        panel.From = new Vector2(-80f, 0f);

        var title = UiKit.Text(back, "Gallery", UiTheme.TitleSize);
        title.UiRect.PlaceAt(new Vector2(0f, 1f), new Vector2(36f, -24f), new Vector2(Width - 72f, 64f));
        var list = UiKit.List(back, spacing: 4f);
        UiRect.Of(list).Fill(24f, 24f, 16f, 104f);
        foreach (var page in pages.All)
        {
            AddRow(list, page);
        }

        back.Owner.Active = false;
        pages.Shown += Mark;
        Mark();
    }

    private void AddRow(ScrollView list, GalleryPage page)
    {
        var row = new SceneObject(page.Title, list.Content!.Transform).AddComponent<PanelShape>();
        (row.Color, row.Border, row.Cuts) = (UiTheme.Inset, UiTheme.Border with { A = 0.5f }, UiTheme.ControlCuts);
        var toggle = row.Owner.AddComponent<Toggle>();
        toggle.Colors = UiTheme.States;
        var mark = new SceneObject("Mark", row.Transform).AddComponent<PanelShape>();
        (mark.Color, mark.IsRaycastTarget) = (UiTheme.Accent, false);
        mark.UiRect.SetAnchors(Vector2.Zero, Vector2.UnitY);
        (mark.UiRect.Pivot, mark.UiRect.SizeDelta) = (Vector2.Zero, new Vector2(6f, 0f));
        mark.UiRect.AnchoredPosition = Vector2.Zero;
        toggle.Check = mark;

        var label = UiKit.Text(row, page.Title);
        label.UiRect.Fill(28f, 0f, 12f, 0f);
        label.Wraps = false;
        UiKit.SetPreferredSize(toggle, -1f, 64f);
        toggle.ValueChanged += _ =>
        {
            pages.Show(page);
            panel.Hide();
        };
        rows.Add(toggle);
    }

    private void Turn()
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

    private void Mark()
    {
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].SetSilently(pages.All[i] == pages.Open);
        }
    }
}
