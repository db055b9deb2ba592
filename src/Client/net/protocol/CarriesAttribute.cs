namespace FleetClient;

/// <summary>Assigns message classes to a protocol id.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class CarriesAttribute(params Type[] messages) : Attribute
{
    public IReadOnlyList<Type> Messages { get; } = messages;
}

/// <summary>For a push message, or a request without a reply.</summary>
public sealed class CarriesAttribute<TMessage>() : CarriesAttribute(typeof(TMessage));

/// <summary>For a request with a reply.</summary>
public sealed class CarriesAttribute<TRequest, TReply>() : CarriesAttribute(typeof(TRequest), typeof(TReply));
