using System.Diagnostics.CodeAnalysis;
using FleetEngine;

namespace FleetClient;

/// <summary>Label under a second class name that templates refer to. Works like any other label.</summary>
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
