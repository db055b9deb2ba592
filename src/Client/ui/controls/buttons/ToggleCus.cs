using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Toggle used by all panels. Plays a sound when switched on, and can show or hide objects depending on its state.
/// </summary>
[Scripted]
public class ToggleCus : Toggle
{
    public enum ActiveEnum
    {
        None,

        /// <summary>Shows the check mark object only while the toggle is on.</summary>
        Active,

        /// <summary>Like Active, and shows the target graphic's object only while the toggle is off.</summary>
        ActiveAndHide,
    }

    /// <summary>Id in the audio table of the sound for switching on.</summary>
    [Authored] public int m_audioClick;

    [Authored] public ActiveEnum m_clickActive;

    /// <summary>True to scale the toggle while it is pressed.</summary>
    [Authored] public bool m_isNeedScale;

    /// <summary>Scale of the toggle while it isn't pressed.</summary>
    [Authored] public Vector3 m_Forme = Vector3.One;

    /// <summary>Scale of the toggle while it is pressed.</summary>
    [Authored] public Vector3 m_To = new(0.8f);

    /// <summary>True after the component was created and listens to its own changes.</summary>
    public bool m_isAwake { get; private set; }

    /// <inheritdoc cref="ButtonCus.Caption"/>
    [Authored]
    public string Caption
    {
        get => this.FindCaption()?.Text ?? "";
        set => this.FindCaption()?.Text = value;
    }

    /// <inheritdoc cref="ButtonCus.CaptionId"/>
    [Authored]
    public int CaptionId
    {
        get => this.FindCaption()?.m_ExtractTextId ?? 0;
        set => this.FindCaption()?.m_ExtractTextId = value;
    }

    /// <summary>Sets the state like a click, with sound and events.</summary>
    public void Set(bool isOn) => IsOn = isOn;

    /// <summary>Sets the state without raising events.</summary>
    public void InitSet(bool isOn) => SetSilently(isOn);

    public void ClickCallBack(bool isOn)
    {
        ViewState(isOn);
        if (isOn)
        {
            AudioManager.Instance.PlayAudio(m_audioClick);
        }
    }

    public void ViewState(bool isOn)
    {
        if (m_clickActive != ActiveEnum.None)
        {
            UIUtil.SetGoActive(Check?.Owner, isOn);
        }

        if (m_clickActive == ActiveEnum.ActiveAndHide)
        {
            UIUtil.SetGoActive(TargetGraphic?.Owner, !isOn);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ValueChanged += ClickCallBack;
        m_isAwake = true;
        ViewState(IsOn);
        if (m_isNeedScale)
        {
            UiRect.Of(this).MovePivot(new Vector2(0.5f));
        }
    }

    protected override void OnDestroyed()
    {
        RemoveAllListeners();
        base.OnDestroyed();
    }

    /// <summary>
    /// Shows or hides the objects that depend on the state. Not in templates, only once an instance is created.
    /// </summary>
    protected override void OnSwitched()
    {
        if (Owner.IsInScene)
        {
            ViewState(IsOn);
        }
    }

    protected override void ShowState(WidgetState state, bool isInstant)
    {
        base.ShowState(state, isInstant);
        if (m_isNeedScale && (state != WidgetState.Disabled || State == WidgetState.Pressed))
        {
            Transform.LocalScale = state == WidgetState.Pressed ? m_To : m_Forme;
        }
    }
}
