using FleetEngine;

namespace FleetClient;

/// <summary>The second kind of input field that references name.</summary>
[Scripted]
public class TextMeshInputField : InputField;
