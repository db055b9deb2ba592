using System.Diagnostics.CodeAnalysis;
using FleetEngine;

namespace FleetClient;

/// <summary>Same as <see cref="Label"/>. Some templates refer to it by this class name.</summary>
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
