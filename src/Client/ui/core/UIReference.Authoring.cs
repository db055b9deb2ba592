using CustomUI;
using FleetEngine;

namespace FleetClient;

/// <summary>Adding entries, either in templates or by code.</summary>
public sealed partial class UIReference
{
    /// <summary>
    /// Adds objects below this one by name, in templates. "btnClose" uses the first matching component type,
    /// "tempItem:RectTransform" the given one. Objects below a nested <see cref="UIReference"/> belong to that one.
    /// </summary>
    [Authored]
    public string[] Names
    {
        get => [];
        set => Array.ForEach(value, Add);
    }

    /// <summary>Adds named colours, in templates.</summary>
    [Authored]
    public Dictionary<string, Color> Colors
    {
        get => [];
        set
        {
            foreach (var (name, color) in value)
            {
                m_uiInfoList.Add(new UIInfo(ComponentType.ColorValue, name, color));
            }
        }
    }

    /// <summary>Adds named numbers, in templates.</summary>
    [Authored]
    public Dictionary<string, float> Numbers
    {
        get => [];
        set
        {
            foreach (var (name, number) in value)
            {
                m_uiInfoList.Add(new UIInfo(ComponentType.NumberValue, name, number));
            }
        }
    }

    /// <summary>Replaces the last entry by an object. Returns false if the name is already used.</summary>
    public bool SetNewInfo(SceneObject? sceneObject) =>
        Exists(sceneObject) && !HasEntry(sceneObject.Name) && ReplaceLast(new UIInfo(sceneObject));

    public bool SetNewFloatValueInfo(ComponentType type, string? keyName, float keyValue) =>
        CanAddValue(type, keyName) && ReplaceLast(new UIInfo(type, keyName!, keyValue));

    public bool SetNewColorValueInfo(ComponentType type, string? keyName, Color keyValue) =>
        CanAddValue(type, keyName) && ReplaceLast(new UIInfo(type, keyName!, keyValue));

    /// <summary>Does nothing; kept as part of the script API.</summary>
    public void PrintUIInfoList()
    {
    }

    private bool CanAddValue(ComponentType type, string? keyName) =>
        IsValueType(type) && !string.IsNullOrEmpty(keyName) && !HasEntry(keyName);

    private bool HasEntry(string keyName) => m_uiInfoList.Exists(info => info.m_keyName == keyName);

    private bool ReplaceLast(UIInfo info)
    {
        if (m_uiInfoList.Count == 0)
        {
            return false;
        }

        m_uiInfoList[^1] = info;
        return true;
    }

    private void Add(string entry)
    {
        var parts = entry.Split(':');
        var sceneObject = FindBelow(Transform, parts[0]) ?? throw new FormatException($"child object '{parts[0]}' not found");
        if (HasEntry(parts[0]))
        {
            throw new FormatException($"the name '{parts[0]}' is used twice");
        }

        if (parts.Length == 1)
        {
            m_uiInfoList.Add(new UIInfo(sceneObject));
            return;
        }

        var info = new UIInfo(Enum.Parse<ComponentType>(parts[1]), parts[0], sceneObject);
        m_uiInfoList.Add(info.IsContainType(info.m_type)
            ? info
            : throw new FormatException($"'{parts[0]}' has no {parts[1]}"));
    }

    private static SceneObject? FindBelow(Transform root, string name)
    {
        for (var i = 0; i < root.ChildCount; i++)
        {
            var child = root.GetChild(i);
            if (child.Owner.Name == name)
            {
                return child.Owner;
            }

            if (child.GetComponent<UIReference>() is null && FindBelow(child, name) is { } found)
            {
                return found;
            }
        }

        return null;
    }
}
