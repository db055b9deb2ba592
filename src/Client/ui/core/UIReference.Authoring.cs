using CustomUI;
using FleetEngine;

namespace FleetClient;

/// <summary>How entries come about.</summary>
public sealed partial class UIReference
{
    /// <summary>
    /// For templates: adds objects below by their names, "btnClose" as the first kind that it is or "tempItem:RectTransform"
    /// as the one that is said. What lies below another object with references is that one's own.
    /// </summary>
    [Authored]
    public string[] Names
    {
        get => [];
        set => Array.ForEach(value, Add);
    }

    /// <summary>For templates: adds colours by name.</summary>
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

    /// <summary>For templates: adds numbers by name.</summary>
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

    /// <summary>Puts an object in the place of the last entry, unless its name is taken.</summary>
    public bool SetNewInfo(SceneObject? go) =>
        Exists(go) && !Has(go.Name) && PutLast(new UIInfo(go));

    public bool SetNewFloatValueInfo(ComponentType type, string? keyName, float keyValue) =>
        CanName(type, keyName) && PutLast(new UIInfo(type, keyName!, keyValue));

    public bool SetNewColorValueInfo(ComponentType type, string? keyName, Color keyValue) =>
        CanName(type, keyName) && PutLast(new UIInfo(type, keyName!, keyValue));

    /// <summary>Kept for the scripts; it has no effect.</summary>
    public void PrintUIInfoList()
    {
    }

    private bool CanName(ComponentType type, string? keyName) =>
        IsValueType(type) && !string.IsNullOrEmpty(keyName) && !Has(keyName);

    private bool Has(string keyName) => m_uiInfoList.Exists(info => info.m_keyName == keyName);

    private bool PutLast(UIInfo info)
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
        var go = FindBelow(Transform, parts[0]) ?? throw new FormatException($"there is no object '{parts[0]}' below");
        if (Has(parts[0]))
        {
            throw new FormatException($"there is another '{parts[0]}'");
        }

        if (parts.Length == 1)
        {
            m_uiInfoList.Add(new UIInfo(go));
            return;
        }

        var info = new UIInfo(Enum.Parse<ComponentType>(parts[1]), parts[0], go);
        m_uiInfoList.Add(info.IsContainType(info.m_type)
            ? info
            : throw new FormatException($"'{parts[0]}' has no {parts[1]}"));
    }

    private static SceneObject? FindBelow(Transform top, string name)
    {
        for (var i = 0; i < top.ChildCount; i++)
        {
            var child = top.GetChild(i);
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
