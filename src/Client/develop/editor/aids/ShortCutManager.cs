using FleetEngine;

namespace FleetClient;

/// <summary>Keyboard shortcuts for developers, triggered on key release. F5 opens a list of them.</summary>
public sealed class ShortCutManager : Component, IFrameUpdate
{
    private const int DefeatText = 103001;
    private const int FirstVoice = 20;
    private const int LastVoice = 22;

    private int m_index;

    public void FrameUpdate() => UpdateReadKey();

    public void UpdateReadKey()
    {
        if (Input.WasReleased(Key.F5) && UIManagerCS.Instance.IsInit)
        {
            UIManagerCS.Instance.OpenLua((int)PanelIdEnum.GM, []);
        }

        if (Input.IsHeld(Key.LeftControl) && Input.WasReleased(Key.T))
        {
            for (var voice = FirstVoice; voice <= LastVoice; voice++)
            {
                AudioManager.Instance.PlayVoice(voice);
            }
        }

        if (Input.IsHeld(Key.LeftControl) && Input.WasReleased(Key.R))
        {
            AddTestNote();
        }
    }

    protected override void OnEnabled() => ClientState.HasHotKeys = true;

    protected override void OnDisabled() => ClientState.HasHotKeys = false;

    /// <summary>Shows a test message about a destroyed unit, alternating between the colours of both sides.</summary>
    private void AddTestNote()
    {
        var name = Sentences.Translate($"龙卷风{m_index}号");
        var colored = m_index % 2 == 1 ? $"<color=#2C81E1>{name}</color>" : $"<color=#FF7D00>{name}</color>";
        m_index++;
        BattleEvents.NoteAdded.Raise(BattleNoteTypeEnum.Defeat, LanguageManager.Instance.GetText(DefeatText, colored));
    }
}
