namespace Orv;

/// <summary>A connection of the framework's own network stack.</summary>
public class Session : Entity;
