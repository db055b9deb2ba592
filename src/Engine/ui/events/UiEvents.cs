using System.Numerics;

namespace FleetEngine;

/// <summary>Sends events to UI objects, and keeps the selected one.</summary>
public static class UiEvents
{
    /// <summary>Pixels that a pressed pointer moves before it drags.</summary>
    public const float DragThreshold = 10f;

    /// <summary>The object that the keyboard goes to.</summary>
    public static SceneObject? Selected => UiSystem.Current.Pointers.Selected;

    /// <summary>Selects an object, or none. The one before is told first.</summary>
    public static void Select(SceneObject? thing) => UiSystem.Current.Pointers.Select(thing);

    /// <summary>Hands an event on to all handlers of one kind on an object.</summary>
    /// <returns>False when there are none.</returns>
    public static bool Send<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        if (!EngineObject.Exists(target))
        {
            return false;
        }

        var heard = false;
        for (var i = 0; i < target.Components.Count; i++)
        {
            var component = target.Components[i];
            if (component is T handler && component.IsActiveAndEnabled)
            {
                heard = true;
                try
                {
                    call(handler, pointer);
                }
                catch (Exception error)
                {
                    EngineLog.Exception(error, component.ToString());
                }
            }
        }

        return heard;
    }

    /// <summary>The nearest object, from this one upwards, with a handler of one kind.</summary>
    public static SceneObject? FindHandler<T>(SceneObject? from) where T : class
    {
        for (var place = EngineObject.Exists(from) ? from.Transform : null; place is not null; place = place.Parent)
        {
            for (var i = 0; i < place.Owner.Components.Count; i++)
            {
                if (place.Owner.Components[i] is T && place.Owner.Components[i].IsActiveAndEnabled)
                {
                    return place.Owner;
                }
            }
        }

        return null;
    }

    /// <summary>The UI objects under a point of the screen, topmost first.</summary>
    public static void FindHits(Vector2 screen, List<SceneObject> hits) => UiSystem.Current.Hits.Collect(screen, hits);
}
