/*
 * Polls the keyboard once per frame and reacts by opening the GM panel, playing a range of voices
 * or raising a test note. While the component is enabled, it also keeps a flag in ClientState set.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Keyboard shortcuts for developers, triggered on key release. F5 opens a list of them.</summary>
public sealed class ShortCutManager : Component, IFrameUpdate
{
    private const int DefeatTextId = 103001;
    private const int FirstVoiceId = 20;
    private const int LastVoiceId = 22;

    /// <summary>
    /// Number of test messages shown so far. It becomes part of the unit's name, and its parity
    /// selects the colour.
    /// </summary>
    private int m_index;

    public void FrameUpdate() => UpdateReadKey();

    public void UpdateReadKey()
    {
        if (Input.WasReleased(Key.F5) && UIManagerCS.Instance.IsInit)
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.GM, []);
        }

        // Control must still be held in the frame in which T is released.
        if (Input.IsHeld(Key.LeftControl) && Input.WasReleased(Key.T))
        {
            for (var voiceId = FirstVoiceId; voiceId <= LastVoiceId; voiceId++)
            {
                AudioManager.Instance.PlayVoice(voiceId);
            }
        }

        if (Input.IsHeld(Key.LeftControl) && Input.WasReleased(Key.R))
        {
            ShowTestMessage();
        }
    }

    protected override void OnEnabled() => ClientState.HasDeveloperHotKeys = true;

    protected override void OnDisabled() => ClientState.HasDeveloperHotKeys = false;

    /// <summary>Shows a test message about a destroyed unit, alternating between the colours of both sides.</summary>
    private void ShowTestMessage()
    {
        var name = Sentences.Translate($"龙卷风{m_index}号");
        // The first message has index 0 and is therefore orange, the second is blue.
        var coloredName = m_index % 2 == 1 ? $"<color=#2C81E1>{name}</color>" : $"<color=#FF7D00>{name}</color>";
        m_index++;
        BattleEvents.NoteAdded.Raise(BattleNoteTypeEnum.Defeat, LanguageManager.Instance.GetText(DefeatTextId, coloredName));
    }
}
