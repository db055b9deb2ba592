using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Button used by all panels. Plays a sound on click, can ignore clicks for a while after each one, shrinks while pressed
/// and detects long presses. A long press still causes a click.
/// </summary>
[Scripted]
public partial class ButtonCus : Button, IFrameUpdate
{
    /// <summary>Id of the click sound in the audio table.</summary>
    [Authored] public int m_audioClick;

    /// <summary>True to ignore clicks for a while after each click.</summary>
    [Authored] public bool m_isNeedInterval;

    /// <summary>Duration for which clicks are ignored, in seconds.</summary>
    [Authored] public float m_intervalTime = 0.5f;

    /// <summary>True to dim the texts and images on the button while it is disabled.</summary>
    [Authored] public bool m_isFadeContent;

    /// <summary>Seconds since the last click, while clicks are ignored.</summary>
    public float m_clickTotalTime;

    /// <summary>True while clicks are ignored.</summary>
    public bool m_isClick;

    /// <summary>Text on the button, shown by the first label below it.</summary>
    [Authored]
    public string Caption
    {
        get => this.FindCaption()?.Text ?? "";
        set => this.FindCaption()?.Text = value;
    }

    /// <summary>Id of the localised text on the button.</summary>
    [Authored]
    public int CaptionId
    {
        get => this.FindCaption()?.m_ExtractTextId ?? 0;
        set => this.FindCaption()?.m_ExtractTextId = value;
    }

    public void ClickCallBack()
    {
        if (m_isNeedInterval)
        {
            m_isClick = true;
            IsInteractable = false;
        }

        AudioManager.Instance.PlayAudio(m_audioClick);
    }

    void IFrameUpdate.FrameUpdate()
    {
        if (m_isNeedInterval && m_isClick)
        {
            UpdateCooldown();
        }

        CheckLongPress();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (m_isNeedScale)
        {
            UiRect.Of(this).MovePivot(new Vector2(0.5f));
            m_initPadding = TargetGraphic?.RaycastPadding ?? default;
            UpdateRaycastPadding();
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Clicked += ClickCallBack;
        if (m_isAlphaHit)
        {
            Image?.AlphaHitThreshold = 0.1f;
        }
    }

    protected override void OnDestroyed()
    {
        RemoveAllListeners();
        base.OnDestroyed();
    }

    private void UpdateCooldown()
    {
        m_clickTotalTime += Clock.Delta;
        if (m_clickTotalTime > m_intervalTime)
        {
            m_clickTotalTime = 0f;
            IsInteractable = true;
            m_isClick = false;
        }
    }
}
