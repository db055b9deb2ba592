using System.Diagnostics.CodeAnalysis;
using FleetEngine;

namespace FleetClient;

/// <summary>The second kind of text that references name; it is drawn like all others.</summary>
[Scripted]
public class TextMeshText : Label
{
    [AllowNull]
    public string text
    {
        get => Text;
        set => Text = value;
    }
}
