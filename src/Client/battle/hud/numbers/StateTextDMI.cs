using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Text in place of a damage number, for example when a shot was evaded.</summary>
public sealed class StateTextDMI : BaseDamageMsgItem
{
    private const float Duration = 1.8f;

    /// <summary>Seconds until the text has risen far enough for another one below it.</summary>
    private const float ClearTime = 0.4f;

    /// <summary>True while a new text would overlap this one.</summary>
    public bool IsNew => LifeTime > Duration - ClearTime;

    protected override void Begin()
    {
        ResetColor();
        m_textContent?.text = GetText((DamageMsgStateTextEnum)ChangeValue);
        DTNode?.AnchoredPosition = default;
        Move();
    }

    protected override Tween? CreateMotionTween() => DTNode is { } node && m_textContent is { } text
        ? new Sequence().Append(node.AnchorMoveYTo(50f, 0.8f)).Join(text.FadeTo(0f, 1f))
        : null;

    public override float InitBaseLifeTime() => Duration;

    public override Vector3 OffsetBeginPos() => new(0, 50, 0);

    private static string GetText(DamageMsgStateTextEnum state) => state switch
    {
        DamageMsgStateTextEnum.Evade => Read(TextIdDefine.Id_StateTextDMI_Text_0),
        DamageMsgStateTextEnum.Immune => Read(TextIdDefine.Id_StateTextDMI_Text_1),
        DamageMsgStateTextEnum.UnWeapon => Read(TextIdDefine.Id_StateTextDMI_Text_2),
        DamageMsgStateTextEnum.InWeapon => Read(TextIdDefine.Id_StateTextDMI_Text_3),
        DamageMsgStateTextEnum.Fire => Read(TextIdDefine.Id_StateTextDMI_Text_4),
        _ => "",
    };

    private static string Read(int textId) => LanguageManager.Instance.GetText(textId);
}
