/*
 * Offsets the panel from its starting position by the keyboard height plus offsetY, converted to
 * canvas units, for as long as the field is being edited and the keyboard has a height. OnStarted
 * records the starting position, and the end of editing restores it.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Moves a panel above the on-screen keyboard while the player is typing.</summary>
public sealed class ChatViewAdaptMobileKeyBoard : Component, IFrameUpdate
{
    [Authored] public TextMeshInputField? _inputField;

    [Authored] public UiRect? _adaptPanelRt;

    /// <summary>Distance between panel and keyboard in pixels.</summary>
    [Authored] public float offsetY;

    private Vector2 adaptPanelOriginPos;

    void IFrameUpdate.FrameUpdate()
    {
        if (ScreenOptions.KeyboardHeight > 0 && _inputField is { IsEditing: true }
            && Exists(_adaptPanelRt) && _inputField.TextLabel?.Canvas is { } canvas)
        {
            var height = canvas.ScreenToUnits(new Vector2(0f, ScreenOptions.KeyboardHeight + offsetY));
            // Adds to the recorded position, not the current one, so that repeating this per frame
            // doesn't push the panel further up.
            _adaptPanelRt.AnchoredPosition = adaptPanelOriginPos + height;
        }
    }

    protected override void OnStarted()
    {
        adaptPanelOriginPos = _adaptPanelRt?.AnchoredPosition ?? default;
        _inputField?.EditEnded += OnEndEdit;
    }

    protected override void OnDestroyed() => _inputField?.EditEnded -= OnEndEdit;

    private void OnEndEdit(string text) => _adaptPanelRt?.AnchoredPosition = adaptPanelOriginPos;
}
