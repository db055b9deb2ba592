namespace Orv;

/// <summary>Direction in which a connection was established.</summary>
public enum ChannelType
{
    Connect = 0,
    Accept = 1,
}
