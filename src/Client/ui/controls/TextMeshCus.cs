namespace FleetClient;

/// <summary>The panels' own text of the second kind.</summary>
public class TextMeshCus : TextMeshText;
