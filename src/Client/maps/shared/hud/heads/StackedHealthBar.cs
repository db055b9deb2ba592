using System.Globalization;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Health bar for very high values, made of several stacked bars. When one is empty, the bar behind it becomes the front one
/// and keeps its colour. The last bar has a fixed colour.
/// </summary>
internal sealed class StackedHealthBar
{
    private const int MaxColors = 10;
    private const string ColorNamePrefix = "HPColor";

    /// <summary>Hit points per bar if the setting is missing.</summary>
    private const int DefaultHpPerBar = 10000;

    private static readonly Color lastColor = new(1f, 0.6f, 0f);
    private static readonly Color frontColor = new(0f, 0f, 1f);

    private readonly ImageCus? m_imgHPBack;
    private readonly ImageCus? m_imgHPFront;
    private readonly TextCus? m_textHP;
    private readonly List<Color> m_hpColorList = [];
    private readonly int m_hpPerBar;

    /// <summary>Number of full bars behind the front one.</summary>
    private int m_lastBarCount = -1;
    private int m_backColorIndex;

    public StackedHealthBar(UIReference? widgets, int hp)
    {
        m_imgHPBack = widgets.Find<ImageCus>("ImgHPBack");
        m_imgHPFront = widgets.Find<ImageCus>("ImgHPFront");
        m_textHP = widgets.Find<TextCus>("TextHPCount");
        while (m_hpColorList.Count < MaxColors && widgets is not null
            && widgets.TryGetColorByName($"{ColorNamePrefix}{m_hpColorList.Count + 1}", out var color))
        {
            m_hpColorList.Add(color);
        }

        var setting = GameSettingCategory.Instance?.Get(GameSettingDefine.LEGION_GVE_EACH_HP_BAR_CEILING_ID)?.settingValue;
        m_hpPerBar = int.TryParse(setting, CultureInfo.InvariantCulture, out var hpPerBar) && hpPerBar > 0 ? hpPerBar
            : DefaultHpPerBar;
        SetHp(hp);
    }

    /// <summary>Hit points currently displayed.</summary>
    public float m_shownHp { get; private set; }

    public void SetHp(float hp)
    {
        m_shownHp = hp;
        var barCount = hp > m_hpPerBar ? (int)hp / m_hpPerBar : 0;
        m_imgHPFront?.FillAmount = barCount > 0 ? (float)((int)hp % m_hpPerBar) / m_hpPerBar : hp / m_hpPerBar;
        if (barCount != m_lastBarCount)
        {
            m_lastBarCount = barCount;
            SetBarCount(barCount);
        }
    }

    private void SetBarCount(int barCount)
    {
        var (front, back) = ChooseColors(barCount);
        m_imgHPFront?.Color = front;
        m_imgHPBack?.Color = back;
        m_imgHPBack?.Enabled = barCount > 0;
        m_textHP?.Owner.Active = barCount > 0;
        m_textHP?.Write($"x{barCount}");
    }

    private (Color Front, Color Back) ChooseColors(int barCount)
    {
        var colorCount = m_hpColorList.Count;
        var last = colorCount > 0 ? m_hpColorList[^1] : lastColor;
        if (barCount == 0)
        {
            return (last, last);
        }

        var front = m_backColorIndex < colorCount ? m_hpColorList[m_backColorIndex] : frontColor;
        if (barCount == 1 || colorCount == 0)
        {
            m_backColorIndex = Math.Max(colorCount - 1, 0);
            return (front, last);
        }

        // The first colour is only used for full health, if there are enough colours.
        m_backColorIndex = m_backColorIndex < colorCount - 1 ? m_backColorIndex + 1 : colorCount > 3 ? 1 : 0;
        return (front, m_hpColorList[m_backColorIndex]);
    }
}
