using System.ComponentModel;
using System.Reflection;
using System.Text;
using FleetClient;
using FleetEngine;
using Orv;

namespace XPlay;

/// <summary>A clip that is an action of a skill. It carries the record that the skill's file gets.</summary>
public abstract class XPlayActionClip : CutSceneClip
{
    /// <summary>Seconds. What happens in a moment keeps it, and does without.</summary>
    [Browsable(false)]
    public float m_Originlength = 1f;

    /// <summary>What the designer calls it.</summary>
    public string ActionName = "";

    /// <summary>There from the clip's creation on.</summary>
    [Browsable(false)]
    public XPlayActionData? BindingData;

    public override float length
    {
        get => m_Originlength;
        set => m_Originlength = value;
    }

    /// <summary>The designer's name, else that of the class.</summary>
    public override string info => string.IsNullOrEmpty(ActionName) ? NameOf(GetType()) : ActionName;

    public virtual EActionType ActionType => EActionType.None;

    /// <summary>What a class of clips is called where one chooses.</summary>
    public static string NameOf(Type kind) =>
        kind.GetCustomAttribute<SequenceNameAttribute>() is { Name: var name }
            ? Sentences.Translate(name) : SplitWords(kind.Name);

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
