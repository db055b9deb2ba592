/*
 * Listens to the label's VerticesDirtied event from creation to destruction, and rewrites the text
 * when it contains an ordinary space.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Replaces spaces in the text of this object by non-breaking spaces.</summary>
public sealed class SpaceTextComponent : Component
{
    [Authored] public string no_breaking_space = "\u00A0";

    private TextCus? label;

    public void OnTextChange()
    {
        // Assigning the text may raise the event again; with the default replacement, no space is
        // left then.
        if (label is not null && label.text.Contains(' '))
        {
            label.text = label.text.Replace(" ", no_breaking_space);
        }
    }

    protected override void OnCreated()
    {
        label = GetComponent<TextCus>();
        label?.VerticesDirtied += OnTextChange;
        OnTextChange();
    }

    protected override void OnDestroyed() => label?.VerticesDirtied -= OnTextChange;
}
