using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>The switch of all panels: it clicks when it goes on, and can show and hide objects by its state.</summary>
[Scripted]
public class ToggleCus : Toggle
{
    public enum ActiveEnum
    {
        None,

        /// <summary>The check's object is there while the toggle is on.</summary>
        Active,

        /// <summary>The target graphic's object, moreover, is there while it is off.</summary>
        ActiveAndHide,
    }

    /// <summary>The sound of going on, by its number in the table.</summary>
    [Authored] public int m_audioClick;

    [Authored] public ActiveEnum m_clickActive;

    /// <summary>Whether a press changes the scale.</summary>
    [Authored] public bool m_isNeedScale;

    /// <summary>The scale without a press.</summary>
    [Authored] public Vector3 m_Forme = Vector3.One;

    /// <summary>The scale under the finger.</summary>
    [Authored] public Vector3 m_To = new(0.8f);

    /// <summary>The toggle has come to life and hears of its own changes.</summary>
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

    /// <summary>Switches as a click would, with sound and listeners.</summary>
    public void Set(bool value) => IsOn = value;

    /// <summary>Shows a state without telling anybody.</summary>
    public void InitSet(bool value) => SetSilently(value);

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

    /// <summary>The objects of a template wait for their toggle to come to life.</summary>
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
