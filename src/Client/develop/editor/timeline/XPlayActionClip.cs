using System.ComponentModel;
using System.Reflection;
using System.Text;
using FleetClient;
using FleetEngine;
using Orv;

namespace XPlay;

/// <summary>Base class of clips that represent an action of a skill, with the action's data record.</summary>
public abstract class XPlayActionClip : CutSceneClip
{
    /// <summary>Length in seconds. Ignored by clips that represent a single moment.</summary>
    [Browsable(false)]
    public float m_Originlength = 1f;

    /// <summary>Name given by the designer; empty for none.</summary>
    public string ActionName = "";

    /// <summary>The action's record in the skill's data. Set when the clip is created.</summary>
    [Browsable(false)]
    public XPlayActionData? BindingData;

    public override float length
    {
        get => m_Originlength;
        set => m_Originlength = value;
    }

    /// <summary>Display name: the designer's name, otherwise the name of the class.</summary>
    public override string info => string.IsNullOrEmpty(ActionName) ? GetDisplayName(GetType()) : ActionName;

    public virtual EActionType ActionType => EActionType.None;

    /// <summary>Display name of a clip class.</summary>
    public static string GetDisplayName(Type clipType) =>
        clipType.GetCustomAttribute<SequenceNameAttribute>() is { Name: var name }
            ? Sentences.Translate(name) : SplitWords(clipType.Name);

    protected abstract XPlayActionData CreateData();

    protected override void OnCreate()
    {
        base.OnCreate();
        BindingData = CreateData();
        BindingData.actionType = (int)ActionType;
    }

    private static string SplitWords(string name)
    {
        var words = new StringBuilder();
        foreach (var letter in name)
        {
            words.Append(char.IsUpper(letter) && words.Length > 0 ? " " : "").Append(letter);
        }

        return words.ToString();
    }
}
