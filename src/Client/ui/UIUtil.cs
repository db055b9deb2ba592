using FleetEngine;

namespace FleetClient;

/// <summary>Short ways to do what every panel does.</summary>
public static class UIUtil
{
    /// <summary>Has a callback called for one kind of pointer event on an object, as often as it was added.</summary>
    public static void AddUIEventByET(SceneObject button, PointerEventKind eventType, Action<PointerEvent> callBack) =>
        button.GetOrAddComponent<EventTrigger>().Add(eventType, callBack);

    /// <summary>Removes the callbacks for all kinds of pointer events from an object.</summary>
    public static void ClearUIEventByET(SceneObject button) => button.GetComponent<EventTrigger>()?.Clear();

    /// <summary>Switches an object on or off, if it is there.</summary>
    public static void SetGoActive(SceneObject? go, bool active)
    {
        if (EngineObject.Exists(go))
        {
            go.Active = active;
        }
    }
}
