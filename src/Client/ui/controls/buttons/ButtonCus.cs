using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// The button of all panels. It clicks audibly, can rest for a moment after each click, shrinks under the finger
/// without becoming harder to hit, and tells of long presses. A long press does not keep the click from coming.
/// </summary>
[Scripted]
public partial class ButtonCus : Button, IFrameUpdate
{
    /// <summary>The sound of every click, by its number in the table.</summary>
    [Authored] public int m_audioClick;

    /// <summary>Whether the button rests after a click.</summary>
    [Authored] public bool m_isNeedInterval;

    /// <summary>The seconds for which it rests.</summary>
    [Authored] public float m_intervalTime = 0.5f;

    /// <summary>The seconds of the present rest so far.</summary>
    public float m_clickTotalTime;

    /// <summary>It rests.</summary>
    public bool m_isClick;

    /// <summary>The text on the button: the first one below it.</summary>
    [Authored]
    public string Caption
    {
        get => this.FindCaption()?.Text ?? "";
        set => this.FindCaption()?.Text = value;
    }

    /// <summary>The same by its number among the panels' texts, in the player's language.</summary>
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
            Rest();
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
            MeasurePadding();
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

    private void Rest()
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
