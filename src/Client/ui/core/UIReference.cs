using CustomUI;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Named components, numbers and colours of a panel template, for the C# code or scripts of the panel. Unknown names
/// return null or a default value.
/// </summary>
[Scripted]
public sealed partial class UIReference : Component
{
    [Authored] private List<UIInfo> m_uiInfoList = [];

    private readonly Dictionary<string, UIInfo> uiInfoDic = [];

    public List<UIInfo> UIInfoList => m_uiInfoList;

    /// <summary>Entries by name. Filled on first access and not updated afterwards.</summary>
    public Dictionary<string, UIInfo> UIInfoDic
    {
        get
        {
            if (uiInfoDic.Count == 0)
            {
                foreach (var info in m_uiInfoList)
                {
                    uiInfoDic.TryAdd(info.m_keyName, info);
                }
            }

            return uiInfoDic;
        }
    }

    public SceneObject? GetSceneObject(string keyName) => Find(keyName)?.m_go;

    public Component? GetComponentByName(string keyName) => Find(keyName)?.GetComponent();

    public float GetFloatByName(string keyName) => TryGetFloatByName(keyName, out var num) ? num : 0f;

    public Color GetColorByName(string keyName)
    {
        TryGetColorByName(keyName, out var color);
        return color;
    }

    public bool TryGetFloatByName(string keyName, out float num)
    {
        var info = Find(keyName);
        num = info?.m_num ?? 0f;
        return info is not null;
    }

    public bool TryGetColorByName(string keyName, out Color color)
    {
        var info = Find(keyName);
        color = info?.m_color ?? Color.White;
        return info is not null;
    }

    public static bool IsValueType(ComponentType type) => type is ComponentType.NumberValue or ComponentType.ColorValue;

    private UIInfo? Find(string keyName) => UIInfoDic.GetValueOrDefault(keyName);
}
