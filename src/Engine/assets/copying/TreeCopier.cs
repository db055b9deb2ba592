namespace FleetEngine;

/// <summary>
/// Copies trees of objects in two passes: first all objects and components are made, then the components are filled in,
/// so that any of them may refer to any other.
/// </summary>
internal static class TreeCopier
{
    /// <summary>A copy with no callbacks run yet; <see cref="SceneObject.Wake"/> starts its life.</summary>
    public static SceneObject Copy(SceneObject original, Transform? parent, bool isTemplate = false)
    {
        try
        {
            var copy = isTemplate
                ? SceneObject.CreateTemplate(original.Name)
                : SceneObject.CreateDormant(original.Name, parent);
            Make(original, copy, copy);
            if (parent is not null && copy.Layer == Layers.Default
                && (!original.IsInScene || parent.Follower is UiRect))
            {
                // A template that names no layer belongs to that of the place it is put, and so does all on a canvas.
                copy.MoveToLayer(parent.Owner.Layer);
            }

            Fill(original);
            return copy;
        }
        finally
        {
            Forget(original);
        }
    }

    /// <param name="top">The copy as a whole, which may have been put below the original itself.</param>
    private static void Make(SceneObject original, SceneObject copy, SceneObject top)
    {
        copy.TakeOver(original);
        original.Twin = copy;
        original.Transform.Twin = copy.Transform;
        var next = 1;
        for (var i = 1; i < original.Components.Count; i++)
        {
            var component = original.Components[i];
            if (EngineObject.Exists(component))
            {
                // A component may have brought this one along when it was added.
                component.Twin = next < copy.Components.Count && copy.Components[next].GetType() == component.GetType()
                    ? copy.Components[next]
                    : copy.Add(component.Class.Copier.Create());
                next++;
            }
        }

        for (var i = 0; i < original.Transform.ChildCount; i++)
        {
            var child = original.Transform.GetChild(i).Owner;
            if (EngineObject.Exists(child) && child != top)
            {
                Make(child, new SceneObject(child.Name, copy.Transform), top);
            }
        }
    }

    private static void Fill(SceneObject original)
    {
        var components = original.Components;
        for (var i = 1; i < components.Count; i++)
        {
            if (components[i].Twin is Component copy)
            {
                components[i].Class.Copier.Fill(components[i], copy);
            }
        }

        for (var i = 0; i < original.Transform.ChildCount; i++)
        {
            Fill(original.Transform.GetChild(i).Owner);
        }
    }

    private static void Forget(SceneObject original)
    {
        original.Twin = null;
        foreach (var component in original.Components)
        {
            component.Twin = null;
        }

        for (var i = 0; i < original.Transform.ChildCount; i++)
        {
            Forget(original.Transform.GetChild(i).Owner);
        }
    }
}
