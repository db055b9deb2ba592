namespace Orv;

/// <summary>Kind of process that runs the framework. The client always uses the first value.</summary>
public enum AppType
{
    Server = 0,
    Client = 1,
    Tool = 2,
    Test = 3,
    Monitor = 4,
}
