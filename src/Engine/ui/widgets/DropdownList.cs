namespace FleetEngine;

/// <summary>
/// The open list of a <see cref="Dropdown"/>. It lies over everything, and a click beside it closes it.
/// </summary>
internal sealed class DropdownList : Component
{
    /// <summary>In front of all panels.</summary>
    private const int Order = 30000;

    private SceneObject? blocker;

    public static DropdownList Open(Dropdown dropdown, SceneObject template)
    {
        var thing = SceneObject.Instantiate(template, template.Transform.Parent);
        thing.Name = "Dropdown list";
        thing.Active = true;
        var list = thing.AddComponent<DropdownList>();
        list.Raise();
        list.FillIn(dropdown);
        list.blocker = MakeBlocker(dropdown);
        return list;
    }

    protected override void OnDestroyed() => Destroy(blocker);

    private void Raise()
    {
        var canvas = Owner.GetOrAddComponent<Canvas>();
        canvas.OverridesSorting = true;
        canvas.SortingOrder = Order;
    }

    private void FillIn(Dropdown dropdown)
    {
        if (Owner.GetComponentInChildren<Toggle>(includeInactive: true) is not { } pattern)
        {
            EngineLog.Warning($"The template of {dropdown} has no toggle for its rows.");
            return;
        }

        pattern.Owner.Active = false;
        for (var i = 0; i < dropdown.Options.Count; i++)
        {
            var row = SceneObject.Instantiate(pattern.Owner, pattern.Transform.Parent);
            row.Name = $"Item {i}: {dropdown.Options[i].Text}";
            var toggle = row.GetComponent<Toggle>()!;
            toggle.SetSilently(i == dropdown.Value);
            if (row.GetComponentInChildren<Label>(includeInactive: true) is { } label)
            {
                label.Text = dropdown.Options[i].Text;
            }

            var chosen = i;
            toggle.ValueChanged += _ =>
            {
                dropdown.Value = chosen;
                dropdown.Close();
            };
            row.Active = true;
        }

        Layout.RebuildNow(UiRect.Of(pattern.Transform.Parent!.Owner));
    }

    /// <summary>A clear area over the whole screen, right behind the list.</summary>
    private static SceneObject MakeBlocker(Dropdown dropdown)
    {
        var root = UiSystem.Current.CanvasOf(UiRect.Of(dropdown))!.Root;
        var blocker = new SceneObject("Blocker", root.Transform);
        UiRect.Of(blocker).Fill();
        var canvas = blocker.AddComponent<Canvas>();
        canvas.OverridesSorting = true;
        canvas.SortingOrder = Order - 1;
        blocker.AddComponent<Image>().Color = Color.Clear;
        var button = blocker.AddComponent<Button>();
        button.Transition = StateTransition.None;
        button.Clicked += dropdown.Close;
        return blocker;
    }
}
