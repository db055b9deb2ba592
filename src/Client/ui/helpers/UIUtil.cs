using FleetEngine;
using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>Short ways to do what every panel does.</summary>
public static class UIUtil
{
    /// <summary>Has a callback called for one kind of pointer event on an object, as often as it was added.</summary>
    public static void AddUIEventByET(SceneObject button, PointerEventKind eventType, Action<PointerEvent> callBack) =>
        button.GetOrAddComponent<EventTrigger>().Add(eventType, callBack);

    /// <inheritdoc cref="AddUIEventByET(SceneObject, PointerEventKind, Action{PointerEvent})"/>
    public static void AddUIEventByET(ButtonCus button, PointerEventKind eventType, Action<PointerEvent> callBack) =>
        AddUIEventByET(button.Owner, eventType, callBack);

    /// <summary>Removes the callbacks for all kinds of pointer events from an object.</summary>
    public static void ClearUIEventByET(SceneObject button) => button.GetComponent<EventTrigger>()?.Clear();

    /// <inheritdoc cref="ClearUIEventByET(SceneObject)"/>
    public static void ClearUIEventByET(ButtonCus button) => ClearUIEventByET(button.Owner);

    /// <summary>Switches an object on or off, if it is there.</summary>
    public static void SetGoActive(SceneObject? go, bool active)
    {
        if (EngineObject.Exists(go))
        {
            go.Active = active;
        }
    }

    /// <summary>Shows a legion's emblem in its own size; an unknown one changes nothing.</summary>
    public static void SetLegionIcon(int defineId, ImageCus? image)
    {
        if (!EngineObject.Exists(image))
        {
            return;
        }

        if (LegionLogoCategory.Instance is null)
        {
            ConfigComponent.Instance?.LoadConfig(typeof(LegionLogoCategory));
        }

        if (LegionLogoCategory.Instance?.Get(defineId) is { picRN: { } name })
        {
            (image.GetComponent<HeldSprite>() ?? image.Owner.AddComponent<HeldSprite>()).Show(ResPathTypeEnum.LegionSprite, name);
            image.SetNativeSize();
        }
    }
}
