using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// The text of all panels. It comes from the table in the player's language unless code has written another one, can
/// begin with a large letter and turn grey.
/// </summary>
[Scripted]
public class TextCus : Label
{
    /// <summary>Whether the first letters of <see cref="UpperText"/> are large.</summary>
    [Authored] public bool m_isWordUpper;

    /// <summary>How many of them.</summary>
    [Authored] public int m_firstLength = 1;

    [Authored] public int m_firstSize = 40;

    [Authored] public string m_upperText = "";

    /// <summary>Whether <see cref="m_ExtractTextId"/> counts.</summary>
    [Authored] public bool m_isNeedExtratText = true;

    /// <summary>The text's number among those of the panels; none below 1.</summary>
    [Authored] public int m_ExtractTextId;

    /// <summary>Code has written the text.</summary>
    [Authored] public bool m_isSet;

    /// <summary>Written by a template, it still gives way to the text of the table.</summary>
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

    public void SetGrey(bool grey)
    {
        m_grey = grey;
        GreyLook.Set(this, grey);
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
            && LanguageManager.Instance.GetUIComText(m_ExtractTextId, out var found))
        {
            text = found;
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        InitFirstWordUpper();
    }
}
