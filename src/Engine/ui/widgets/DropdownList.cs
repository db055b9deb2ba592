/*
 * Builds the pop-up list of a dropdown from a copy of its template. Open works in a fixed order:
 * the copy gets its own canvas, CreateRows adds a row per option and may shrink the list, and only
 * then can FitOnScreen judge the final size. Rows and blocker both close the list through the
 * dropdown, and destroying the list also destroys the blocker.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>The open list of a <see cref="Dropdown"/>. In front of everything else; a click outside closes it.</summary>
internal sealed class DropdownList : Component
{
    /// <summary>Sorting order in front of all panels.</summary>
    private const int Order = 30000;

    /// <summary>
    /// Owned by this list but placed under the root canvas, so it has to be destroyed separately.
    /// </summary>
    private SceneObject? blocker;

    public static DropdownList Open(Dropdown dropdown, SceneObject template)
    {
        var sceneObject = SceneObject.Instantiate(template, template.Transform.Parent);
        sceneObject.Name = "Dropdown list";
        sceneObject.Active = true;
        var list = sceneObject.AddComponent<DropdownList>();
        list.BringToFront();
        list.CreateRows(dropdown);
        FitOnScreen(UiRect.Of(list), UiSystem.Current.GetCanvas(UiRect.Of(dropdown))!.Root.UiRect);
        list.blocker = CreateBlocker(dropdown);
        return list;
    }

    protected override void OnDestroyed() => Destroy(blocker);

    private void BringToFront()
    {
        var canvas = Owner.GetOrAddComponent<Canvas>();
        canvas.OverridesSorting = true;
        canvas.SortingOrder = Order;
    }

    private void CreateRows(Dropdown dropdown)
    {
        // Without a Toggle the list opens without rows; the blocker still lets a click close it.
        if (Owner.GetComponentInChildren<Toggle>(includeInactive: true) is not { } rowTemplate)
        {
            EngineLog.Warning($"The template of {dropdown} has no Toggle component.");
            return;
        }

        // The template row stays in the list, hidden. Its copies start inactive too and are shown
        // once they are set up.
        rowTemplate.Owner.Active = false;
        for (var i = 0; i < dropdown.Options.Count; i++)
        {
            var row = SceneObject.Instantiate(rowTemplate.Owner, rowTemplate.Transform.Parent);
            row.Name = $"Item {i}: {dropdown.Options[i].Text}";
            var toggle = row.GetComponent<Toggle>()!;
            toggle.SetSilently(i == dropdown.Value);
            if (row.GetComponentInChildren<Label>(includeInactive: true) is { } label)
            {
                label.Text = dropdown.Options[i].Text;
            }

            // A for variable is shared by all handlers: without this copy, every row of 3 options
            // would set the value 3.
            var optionIndex = i;
            // The new toggle state is ignored, so clicking the row that is already selected closes
            // the list as well.
            toggle.ValueChanged += _ =>
            {
                dropdown.Value = optionIndex;
                dropdown.Close();
            };
            row.Active = true;
        }

        var content = UiRect.Of(rowTemplate.Transform.Parent!.Owner);
        // The heights compared below need the new rows to be laid out. A window 300 high with 90
        // of rows makes the list 210 shorter.
        Layout.RebuildNow(content);
        if (content.Parent is { } window && window.Owner != Owner && window.Height > content.Height)
        {
            // Shrink the list if there are only a few rows.
            UiRect.Of(this).SizeDelta -= new Vector2(0f, window.Height - content.Height);
        }
    }

    /// <summary>
    /// Flips the list to the other side if it doesn't fit on the screen, unless even less of it would be visible there.
    /// </summary>
    private static void FitOnScreen(UiRect list, UiRect screen)
    {
        for (var axis = 0; axis < 2; axis++)
        {
            var hiddenLength = Hidden(list, screen, axis);
            if (hiddenLength > 0f)
            {
                // Flipping twice restores the old side. A list hidden by 80 that would be hidden
                // by 120 on the other side goes back, as it does on a tie.
                FlipSide(list, axis);
                if (Hidden(list, screen, axis) >= hiddenLength)
                {
                    FlipSide(list, axis);
                }
            }
        }
    }

    /// <summary>Length of the part outside the screen along an axis.</summary>
    private static float Hidden(UiRect list, UiRect screen, int axis)
    {
        var area = list.Rect.Transformed(list.Transform.LocalToWorld * screen.Transform.WorldToLocal);
        return MathF.Max(0f, screen.Rect.Min[axis] - area.Min[axis])
            + MathF.Max(0f, area.Max[axis] - screen.Rect.Max[axis]);
    }

    /// <summary>
    /// Mirrors the placement within the parent. Anchor 0, pivot 1 and position -2 (hanging below)
    /// become 1, 0 and 2 (standing above). Min and max also swap roles to stay in order: 0.2 to 0.5
    /// becomes 0.5 to 0.8.
    /// </summary>
    private static void FlipSide(UiRect list, int axis)
    {
        var (min, max, pivot, position) = (list.AnchorMin, list.AnchorMax, list.Pivot, list.AnchoredPosition);
        (min[axis], max[axis]) = (1f - max[axis], 1f - min[axis]);
        (pivot[axis], position[axis]) = (1f - pivot[axis], -position[axis]);
        list.SetAnchors(min, max);
        (list.Pivot, list.AnchoredPosition) = (pivot, position);
    }

    /// <summary>Creates an invisible full-screen button behind the list that closes it.</summary>
    private static SceneObject CreateBlocker(Dropdown dropdown)
    {
        var root = UiSystem.Current.GetCanvas(UiRect.Of(dropdown))!.Root;
        var blocker = new SceneObject("Blocker", root.Transform);
        UiRect.Of(blocker).Fill();
        var canvas = blocker.AddComponent<Canvas>();
        canvas.OverridesSorting = true;
        // In front of the panels but behind the list, so that the rows still get their clicks.
        canvas.SortingOrder = Order - 1;
        blocker.AddComponent<Image>().Color = Color.Clear;
        var button = blocker.AddComponent<Button>();
        button.Transition = StateTransition.None;
        button.Clicked += dropdown.Close;
        return blocker;
    }
}
