using FleetEngine;

namespace FleetClient;

/// <summary>Input field under a second class name that templates refer to.</summary>
[Scripted]
public class TextMeshInputField : InputField;
