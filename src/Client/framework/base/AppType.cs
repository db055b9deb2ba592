namespace Orv;

/// <summary>The kinds of process that run on the framework. The client stays with the first.</summary>
public enum AppType
{
    Server = 0,
    Client = 1,
    Tool = 2,
    Test = 3,
    Monitor = 4,
}
