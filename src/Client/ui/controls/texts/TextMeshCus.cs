namespace FleetClient;

/// <summary>Variant of <see cref="TextMeshText"/> used by all panels.</summary>
[Scripted]
public class TextMeshCus : TextMeshText;
