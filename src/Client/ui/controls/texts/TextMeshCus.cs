namespace FleetClient;

/// <summary>The panels' own text of the second kind.</summary>
[Scripted]
public class TextMeshCus : TextMeshText;
