using FleetEngine;

namespace FleetClient;

/// <summary>Same as <see cref="InputField"/>. Some templates refer to it by this class name.</summary>
[Scripted]
public class TextMeshInputField : InputField;
