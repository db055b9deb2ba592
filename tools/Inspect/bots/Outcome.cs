namespace FleetClient.Inspect.Bots;

/// <summary>Results of one bot in one mission.</summary>
/// <param name="Fights">Number of battles.</param>
/// <param name="Seconds">Average duration.</param>
/// <param name="RemainingHull">Average remaining hit points of the whole fleet, as a fraction.</param>
/// <param name="CostlyFights">Number of battles in which the fleet lost more than a third of one ship's hit points.</param>
internal readonly record struct Outcome(int Fights, int Victories, double Seconds, double RemainingHull, int CostlyFights);
