using FleetEngine;

namespace FleetClient;

/// <summary>The second kind of input field that references name.</summary>
public class TextMeshInputField : InputField;
