namespace Hairpin.Game;

/// <summary>Something that can be written as text and read back.</summary>
public interface IStringConvertible
{
    /// <exception cref="FormatException">The text is no value of this kind; nothing has changed.</exception>
    void SetFromString(string text);

    string GetAsString();
}

/// <summary>A parameter as saving, analytics and the developer console see it: without knowing the type of its value.</summary>
public interface IParameter : IStringConvertible
{
    /// <summary>The <see cref="GenericParameter{T}"/> under which it is injected.</summary>
    Type GetConcreteClassType();

    Type GetGenericValueType();

    /// <summary>Whether a saved text can be read and gives a value that makes sense.</summary>
    bool Accepts(string text);

    /// <summary>Takes what makes sense of a text that isn't accepted as a whole; false if that is nothing.</summary>
    bool TrySalvage(string text);

    /// <summary>Goes back to the default without announcing it, if the parameter asks for that before every load.</summary>
    void BeforeBind();

    /// <summary>Assigns the default.</summary>
    void Reset();

    /// <summary>Announces the value again, unchanged.</summary>
    void OnValidate();
}

/// <summary>
/// A named value that many rules share and controls can bind to: <c>[Inject("Speed")] GenericParameter&lt;float&gt; _speed</c>.
/// Every assignment is announced, even of the value it already has.
/// </summary>
public abstract class GenericParameter<T>(T defaultValue) : IParameter
{
    readonly T _defaultValue = defaultValue;
    T _value = defaultValue;

    public Action? OnValueUpdated;

    /// <summary>Raised after <see cref="OnValueUpdated"/>, with the new value.</summary>
    public Action<T>? OnValueChanged;

    /// <summary>Without this, a load that finds nothing saved leaves the value as it was: the last car's, for instance.</summary>
    public bool ResetValueOnBind { get; init; }

    public T Value
    {
        get => _value;
        set
        {
            _value = value;
            OnValidate();
        }
    }

    public Type GetConcreteClassType() => typeof(GenericParameter<T>);

    public Type GetGenericValueType() => typeof(T);

    public void BeforeBind()
    {
        if (ResetValueOnBind) _value = FreshDefault();
    }

    public void Reset() => Value = FreshDefault();

    public void OnValidate()
    {
        var value = _value;
        OnValueUpdated?.Invoke();
        OnValueChanged?.Invoke(value);
    }

    public bool Accepts(string text)
    {
        try
        {
            return MakesSense(Parse(text));
        }
        catch (FormatException)
        {
            return false;
        }
    }

    public void SetFromString(string text) => Value = Parse(text);

    public virtual bool TrySalvage(string text) => false;

    public string GetAsString() => Format(_value);

    protected abstract T Parse(string text);

    protected abstract string Format(T value);

    protected virtual bool MakesSense(T value) => true;

    /// <summary>The default, sharing nothing that could be changed with the value handed out before.</summary>
    protected virtual T FreshDefault() => _defaultValue;
}
