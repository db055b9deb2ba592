using FleetEngine;
using Orv;
using Orv.Config;

namespace FleetClient;

public static class UIUtil
{
    /// <summary>Adds a callback for a pointer event of an object. A callback that is added twice is called twice.</summary>
    public static void AddUIEventByET(SceneObject button, PointerEventKind eventType, Action<PointerEvent> callBack) =>
        button.GetOrAddComponent<EventTrigger>().Add(eventType, callBack);

    /// <inheritdoc cref="AddUIEventByET(SceneObject, PointerEventKind, Action{PointerEvent})"/>
    public static void AddUIEventByET(ButtonCus button, PointerEventKind eventType, Action<PointerEvent> callBack) =>
        AddUIEventByET(button.Owner, eventType, callBack);

    /// <summary>Removes all pointer event callbacks from an object.</summary>
    public static void ClearUIEventByET(SceneObject button) => button.GetComponent<EventTrigger>()?.Clear();

    /// <inheritdoc cref="ClearUIEventByET(SceneObject)"/>
    public static void ClearUIEventByET(ButtonCus button) => ClearUIEventByET(button.Owner);

    /// <summary>Activates or deactivates an object. Does nothing if it is null or destroyed.</summary>
    public static void SetGoActive(SceneObject? sceneObject, bool isActive)
    {
        if (EngineObject.Exists(sceneObject))
        {
            sceneObject.Active = isActive;
        }
    }

    /// <summary>Shows a legion's emblem at its original size. Does nothing if the id is unknown.</summary>
    public static void SetLegionIcon(int defineId, ImageCus? image)
    {
        if (!EngineObject.Exists(image))
        {
            return;
        }

        // Read again after each return to the login, because the content may have been updated.
        if (ConfigComponent.Instance is { } tables && !tables.AllConfig.ContainsKey(typeof(LegionLogoCategory)))
        {
            tables.LoadConfig(typeof(LegionLogoCategory));
        }

        if (LegionLogoCategory.Instance?.Get(defineId) is { picRN: { } spriteName })
        {
            (image.GetComponent<LoadedSpriteHolder>() ?? image.Owner.AddComponent<LoadedSpriteHolder>()).Show(
                ResPathTypeEnum.LegionSprite, spriteName);
            image.SetNativeSize();
        }
    }
}
