using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Label used by all panels. Shows a localised text from the table unless code sets another one. Can enlarge its first
/// letters and turn grey.
/// </summary>
[Scripted]
public class TextCus : Label
{
    /// <summary>True to enlarge the first letters of <see cref="UpperText"/>.</summary>
    [Authored] public bool m_isWordUpper;

    /// <summary>Number of letters to enlarge at the start of the text.</summary>
    [Authored] public int m_firstLength = 1;

    [Authored] public int m_firstSize = 40;

    [Authored] public string m_upperText = "";

    /// <summary>True to show the localised text <see cref="m_ExtractTextId"/>.</summary>
    [Authored] public bool m_isNeedExtratText = true;

    /// <summary>Id of the localised text to show; 0 or less for none.</summary>
    [Authored] public int m_ExtractTextId;

    /// <summary>True if code has set the text, which then replaces the one from the table.</summary>
    [Authored] public bool m_isSet;

    /// <summary>Displayed text. Setting it from code replaces the localised text; a text set by a template doesn't.</summary>
    [AllowNull]
    public override string Text
    {
        get => base.Text;
        set
        {
            base.Text = value;
            m_isSet = Owner.IsInScene;
        }
    }

    public override void Write(ref DefaultInterpolatedStringHandler written)
    {
        base.Write(ref written);
        m_isSet = Owner.IsInScene;
    }

    [AllowNull]
    public string text
    {
        get => Text;
        set => Text = value;
    }

    public string UpperText
    {
        get => m_upperText;
        set
        {
            m_upperText = value;
            InitFirstWordUpper();
        }
    }

    public bool m_grey { get; private set; }

    public bool IsGrey => m_grey;

    public void SetGrey(bool isGrey)
    {
        m_grey = isGrey;
        GreyscaleSwitch.SetGreyscale(this, isGrey);
    }

    public void InitFirstWordUpper()
    {
        if (m_isWordUpper)
        {
            text = m_upperText.Length < m_firstLength
                ? m_upperText
                : $"<size={m_firstSize}>{m_upperText[..m_firstLength]}</size>{m_upperText[m_firstLength..]}";
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!m_isSet && m_isNeedExtratText && m_ExtractTextId >= 1
            && LanguageManager.Instance.GetUIComText(m_ExtractTextId, out var localisedText))
        {
            text = localisedText;
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        InitFirstWordUpper();
    }
}
