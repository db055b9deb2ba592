namespace FleetClient;

/// <summary>Declares which message classes are sent with a protocol id.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class CarriesAttribute(params Type[] messages) : Attribute
{
    public IReadOnlyList<Type> Messages { get; } = messages;
}

/// <summary>Declares the message class of a push message, or of a request without a reply.</summary>
public sealed class CarriesAttribute<TMessage>() : CarriesAttribute(typeof(TMessage));

/// <summary>Declares the message classes of a request and its reply.</summary>
public sealed class CarriesAttribute<TRequest, TReply>() : CarriesAttribute(typeof(TRequest), typeof(TReply));
