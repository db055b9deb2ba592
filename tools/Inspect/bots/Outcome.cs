namespace FleetClient.Inspect.Bots;

/// <summary>How the fights of one bot in one mission have gone.</summary>
/// <param name="Fights">How many there were.</param>
/// <param name="Seconds">How long they took on average.</param>
/// <param name="HullLeft">Of the whole fleet, on average.</param>
/// <param name="Costly">Those in which ships lost more than a third of one's hull.</param>
internal readonly record struct Outcome(int Fights, int Won, double Seconds, double HullLeft, int Costly);
