namespace FleetEngine;

/// <summary>
/// Copies object trees in two passes: creates all objects and components, then sets their members, because members may
/// refer to any object of the tree.
/// </summary>
internal static class TreeCopier
{
    /// <summary>Creates a copy without running its callbacks. Call <see cref="SceneObject.Wake"/> to start it.</summary>
    public static SceneObject Copy(SceneObject original, Transform? parent, bool isTemplate = false)
    {
        try
        {
            var copy = isTemplate
                ? SceneObject.CreateTemplate(original.Name)
                : SceneObject.CreateDormant(original.Name, parent);
            CreateCopies(original, copy, copy);
            if (parent is not null && copy.Layer == Layers.Default
                && (!original.IsInScene || parent.Observer is UiRect))
            {
                // A copy with the default layer takes its parent's layer if it comes from a template or is placed on a
                // canvas.
                copy.MoveToLayer(parent.Owner.Layer);
            }

            CopyComponentValues(original);
            return copy;
        }
        finally
        {
            ClearCopies(original);
        }
    }

    /// <param name="root">
    /// Root of the copy. Skipped as a child, because it may have been added below the original itself.
    /// </param>
    private static void CreateCopies(SceneObject original, SceneObject copy, SceneObject root)
    {
        copy.CopySettings(original);
        original.CopyInProgress = copy;
        original.Transform.CopyInProgress = copy.Transform;
        var copyIndex = 1;
        for (var i = 1; i < original.Components.Count; i++)
        {
            var component = original.Components[i];
            if (EngineObject.Exists(component))
            {
                // Adding another component may already have added this one.
                component.CopyInProgress =
                    copyIndex < copy.Components.Count && copy.Components[copyIndex].GetType() == component.GetType()
                    ? copy.Components[copyIndex]
                    : copy.Add(component.Class.Copier.Create());
                copyIndex++;
            }
        }

        for (var i = 0; i < original.Transform.ChildCount; i++)
        {
            var child = original.Transform.GetChild(i).Owner;
            if (EngineObject.Exists(child) && child != root)
            {
                CreateCopies(child, new SceneObject(child.Name, copy.Transform), root);
            }
        }
    }

    private static void CopyComponentValues(SceneObject original)
    {
        var components = original.Components;
        for (var i = 1; i < components.Count; i++)
        {
            if (components[i].CopyInProgress is Component copy)
            {
                components[i].Class.Copier.CopyValues(components[i], copy);
            }
        }

        for (var i = 0; i < original.Transform.ChildCount; i++)
        {
            CopyComponentValues(original.Transform.GetChild(i).Owner);
        }
    }

    private static void ClearCopies(SceneObject original)
    {
        original.CopyInProgress = null;
        foreach (var component in original.Components)
        {
            component.CopyInProgress = null;
        }

        for (var i = 0; i < original.Transform.ChildCount; i++)
        {
            ClearCopies(original.Transform.GetChild(i).Owner);
        }
    }
}
