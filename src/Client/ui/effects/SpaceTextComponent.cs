using FleetEngine;

namespace FleetClient;

/// <summary>Replaces spaces in the text of this object by non-breaking spaces.</summary>
public sealed class SpaceTextComponent : Component
{
    [Authored] public string no_breaking_space = "\u00A0";

    private TextCus? text;

    public void OnTextChange()
    {
        if (text is not null && text.text.Contains(' '))
        {
            text.text = text.text.Replace(" ", no_breaking_space);
        }
    }

    protected override void OnCreated()
    {
        text = GetComponent<TextCus>();
        text?.VerticesDirtied += OnTextChange;
        OnTextChange();
    }

    protected override void OnDestroyed() => text?.VerticesDirtied -= OnTextChange;
}
