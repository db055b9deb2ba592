using System.Globalization;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Health bar for very high values, made of several stacked bars. When one is empty, the bar behind it becomes the front one
/// and keeps its colour. The last bar has a fixed colour.
/// </summary>
internal sealed class BossBars
{
    private const int MAX_HP_COLOR = 10;
    private const string NAME_HP_COLOR = "HPColor";

    /// <summary>Hit points per bar if the setting is missing.</summary>
    private const int UsualSize = 10000;

    private static readonly Color lastColor = new(1f, 0.6f, 0f);
    private static readonly Color frontColor = new(0f, 0f, 1f);

    private readonly ImageCus? m_imgHPBack;
    private readonly ImageCus? m_imgHPFront;
    private readonly TextCus? m_textHP;
    private readonly List<Color> m_hpColorList = [];
    private readonly int m_eachBloodMax;

    /// <summary>Number of full bars behind the front one.</summary>
    private int m_lastBloodCnt = -1;
    private int m_secondColorIdx;

    public BossBars(UIReference? widgets, int hp)
    {
        m_imgHPBack = widgets.Need<ImageCus>("ImgHPBack");
        m_imgHPFront = widgets.Need<ImageCus>("ImgHPFront");
        m_textHP = widgets.Need<TextCus>("TextHPCount");
        while (m_hpColorList.Count < MAX_HP_COLOR && widgets is not null
            && widgets.TryGetColorByName($"{NAME_HP_COLOR}{m_hpColorList.Count + 1}", out var color))
        {
            m_hpColorList.Add(color);
        }

        var setting = GameSettingCategory.Instance?.Get(GameSettingDefine.LEGION_GVE_EACH_HP_BAR_CEILING_ID)?.settingValue;
        m_eachBloodMax = int.TryParse(setting, CultureInfo.InvariantCulture, out var size) && size > 0 ? size : UsualSize;
        Show(hp);
    }

    /// <summary>Hit points currently displayed.</summary>
    public float m_lastCurHP { get; private set; }

    public void Show(float hp)
    {
        m_lastCurHP = hp;
        var count = hp > m_eachBloodMax ? (int)hp / m_eachBloodMax : 0;
        m_imgHPFront?.FillAmount = count > 0 ? (float)((int)hp % m_eachBloodMax) / m_eachBloodMax : hp / m_eachBloodMax;
        if (count != m_lastBloodCnt)
        {
            m_lastBloodCnt = count;
            SetBloodCnt(count);
        }
    }

    private void SetBloodCnt(int count)
    {
        var (front, back) = ChooseColors(count);
        m_imgHPFront?.Color = front;
        m_imgHPBack?.Color = back;
        m_imgHPBack?.Enabled = count > 0;
        m_textHP?.Owner.Active = count > 0;
        m_textHP?.Write($"x{count}");
    }

    private (Color Front, Color Back) ChooseColors(int count)
    {
        var colors = m_hpColorList.Count;
        var last = colors > 0 ? m_hpColorList[^1] : lastColor;
        if (count == 0)
        {
            return (last, last);
        }

        var front = m_secondColorIdx < colors ? m_hpColorList[m_secondColorIdx] : frontColor;
        if (count == 1 || colors == 0)
        {
            m_secondColorIdx = Math.Max(colors - 1, 0);
            return (front, last);
        }

        // The first colour is only used for full health, if there are enough colours.
        m_secondColorIdx = m_secondColorIdx < colors - 1 ? m_secondColorIdx + 1 : colors > 3 ? 1 : 0;
        return (front, m_hpColorList[m_secondColorIdx]);
    }
}
