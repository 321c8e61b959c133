namespace Vorniks.Engine;

/// <summary>The behaviour of a scene object: a screen, a window, the view of a monster.</summary>
public abstract class Component : SceneElement
{
    internal SceneObject? Carrier { get; set; }

    public sealed override SceneObject Object =>
        Carrier ?? throw new InvalidOperationException($"{GetType().Name} is on no object yet; wait for OnCreated.");

    /// <summary>The component's object, which must be a widget.</summary>
    public Widget Widget => Object as Widget ?? throw new InvalidOperationException($"{this} is not on a widget.");

    /// <summary>Takes this component off its object. To destroy the object, call <c>Object.Destroy()</c>.</summary>
    public void Remove()
    {
        Carrier?.Forget(this);
        Finish();
    }

    public override string ToString() => $"{GetType().Name} on {Carrier?.ToString() ?? "nothing"}";
}
