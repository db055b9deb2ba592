using System.Numerics;

namespace FleetEngine;

/// <summary>Sends events to UI objects and manages the selection.</summary>
public static class UiEvents
{
    /// <summary>Minimum distance in pixels before a press becomes a drag.</summary>
    public const float DragThreshold = 10f;

    /// <summary>Object that receives keyboard input. Null if none is selected.</summary>
    public static SceneObject? Selected => UiSystem.Current.Pointers.Selected;

    /// <summary>Selects an object; null for none. The previous object is notified first.</summary>
    public static void Select(SceneObject? sceneObject) => UiSystem.Current.Pointers.Select(sceneObject);

    /// <summary>Sends an event to all handlers of one type on an object.</summary>
    /// <returns>False if there are no handlers.</returns>
    public static bool Send<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> action) where T : class
    {
        if (!EngineObject.Exists(target))
        {
            return false;
        }

        var wasHandled = false;
        for (var i = 0; i < target.Components.Count; i++)
        {
            var component = target.Components[i];
            if (component is T handler && component.IsActiveAndEnabled)
            {
                wasHandled = true;
                try
                {
                    action(handler, pointer);
                }
                catch (Exception error)
                {
                    EngineLog.Exception(error, component.ToString());
                }
            }
        }

        return wasHandled;
    }

    /// <summary>
    /// Finds the nearest object with a handler of this type, starting with the given one and continuing with its parents.
    /// </summary>
    public static SceneObject? FindHandler<T>(SceneObject? sceneObject) where T : class
    {
        for (var ancestor = EngineObject.Exists(sceneObject) ? sceneObject.Transform
            : null; ancestor is not null; ancestor = ancestor.Parent)
        {
            for (var i = 0; i < ancestor.Owner.Components.Count; i++)
            {
                if (ancestor.Owner.Components[i] is T && ancestor.Owner.Components[i].IsActiveAndEnabled)
                {
                    return ancestor.Owner;
                }
            }
        }

        return null;
    }

    /// <summary>Adds the UI objects at a screen position, topmost first.</summary>
    public static void FindHits(Vector2 screenPosition, List<SceneObject> hits) =>
        UiSystem.Current.Hits.CollectHits(screenPosition, hits);
}
