using CustomUI;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// The named things of a template, for the code and the scripts that run its panel. A name that is not there yields the
/// neutral value of its kind.
/// </summary>
[Scripted]
public sealed partial class UIReference : Component
{
    [Authored] private List<UIInfo> m_uiInfoList = [];

    private readonly Dictionary<string, UIInfo> uiInfoDic = [];

    public List<UIInfo> UIInfoList => m_uiInfoList;

    /// <summary>The entries by name, as they were at the first look-up.</summary>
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
