/*
 * Copies a panel's entries into a Lua table, fixed keys for the object itself first, then the list
 * in order, with the entry type deciding what is stored. It reads the list, not UIInfoDic, so a
 * repeated name is set again by the later entry, whereas UIInfoDic keeps the first.
 */
using CustomUI;
using FleetEngine;

namespace FleetClient;

public sealed partial class UIReference
{
    /// <summary>Adds all entries and this object to a Lua table.</summary>
    /// <param name="outTable">Lua table that receives the entries by name.</param>
    /// <param name="isLog">True to log each entry, for debugging.</param>
    public void GetTable(ScriptTable outTable, bool isLog)
    {
        outTable.Set("gameObject", Owner);
        outTable.Set("transform", Transform);
        outTable.Set("rectTransform", UiRect.Of(this));
        for (var i = 0; i < m_uiInfoList.Count; i++)
        {
            var info = m_uiInfoList[i];
            if (isLog)
            {
                Logger.LogErrorUnlimited($"ui info {i}, obj name:{info.m_go?.Name}, key:{info.m_keyName}");
            }

            Enter(outTable, info);
        }
    }

    private void Enter(ScriptTable table, UIInfo info)
    {
        switch (info.m_type)
        {
            case ComponentType.ColorValue:
                table.Set(info.m_keyName, info.m_color);
                table.Set($"{info.m_keyName}Hex", ToHex(info.m_color));
                break;
            case ComponentType.NumberValue:
                table.Set(info.m_keyName, info.m_num);
                break;
            // Colours and numbers must be matched before this, since their constructors leave m_go
            // null. GetComponent can still return null here, after logging the missing component.
            case var _ when Exists(info.m_go):
                table.Set(info.m_keyName, info.GetComponent());
                break;
            default:
                Logger.LogErrorUnlimited(
                    $"UI Ref Table 报错：path = 【{Transform.Path}】, name =【{info.m_keyName}】, "
                    + $"component = 【{info.m_componentName}】, m_go为null");
                break;
        }
    }

    /// <summary>
    /// The argument converts implicitly from Color; X2 pads each channel, so 10 becomes 0A and
    /// opaque red gives FF0000FF.
    /// </summary>
    private static string ToHex(Color32 color) => $"{color.R:X2}{color.G:X2}{color.B:X2}{color.A:X2}";
}
