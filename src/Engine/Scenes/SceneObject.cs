namespace Vorniks.Engine;

/// <summary>
/// A node in the tree of the game. <c>new</c> creates it outside the scene, where a layout can assemble it. Its life begins when it, or an
/// object above it, is added to the scene.
/// </summary>
public partial class SceneObject : SceneElement
{
    readonly List<SceneObject> children = [];
    Component[] components = [];
    bool isInScene;

    public SceneObject(string? name = null) => Name = name ?? GetType().Name;

    public string Name { get; set; }
    public SceneObject? Parent { get; private set; }
    public sealed override SceneObject Object => this;

    /// <summary>From back to front. Do not add or destroy children while iterating over them: see <see cref="DestroyChildren"/>.</summary>
    public IReadOnlyList<SceneObject> Children
    {
        get => children;
        init
        {
            foreach (var child in value) Add(child);
        }
    }

    public IReadOnlyList<Component> Components
    {
        get => components;
        init
        {
            foreach (var component in value) AddComponent(component);
        }
    }

    /// <summary>Whether the object itself is switched on. Inactive objects are not drawn or laid out, and their routines end.</summary>
    public bool Active
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Parent?.OnChildrenChanged();
            RefreshActivity();
        }
    } = true;

    /// <summary>True if the object is in the scene, and active together with everything above it.</summary>
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>True if the object stays when another scene is loaded. Only applies at the top of the tree.</summary>
    public bool SurvivesScenes { get; set; }

    /// <summary>Later siblings are drawn over earlier ones.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent) return;
            parent.children.Remove(this);
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
            parent.OnChildrenChanged();
        }
    }

    /// <summary>Creates an empty object in the scene.</summary>
    public static SceneObject Create(string name, SceneObject? parent = null) => (parent ?? World.Current.Root).Add(new SceneObject(name));

    public T Add<T>(T child) where T : SceneObject
    {
        child.SetParent(this);
        return child;
    }

    /// <param name="parent">Null is the top of the scene.</param>
    public void SetParent(SceneObject? parent, bool keepWorldPosition = false)
    {
        parent ??= World.Current.Root;
        if (parent == Parent || HasEnded) return;
        if (parent.IsWithin(this)) throw new InvalidOperationException($"{this} cannot be put into itself.");
        var (matrix, z, scale) = keepWorldPosition ? (WorldMatrix, WorldZ, WorldScale) : default;
        Detach();
        Parent = parent;
        parent.children.Add(this);
        parent.OnChildrenChanged();
        OnParentChanged();
        if (keepWorldPosition) KeepPlace(matrix, z, scale);

        if (parent.HasEnded) Destroy();
        else if (parent.isInScene && !isInScene) EnterScene();
        else RefreshActivity();
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;
    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public T AddComponent<T>() where T : Component, new() => AddComponent(new T());

    public T AddComponent<T>(T component) where T : Component
    {
        if (component.Carrier != null) throw new InvalidOperationException($"{component} cannot be added to {this} too.");
        component.Carrier = this;
        components = [.. components, component];
        if (HasEnded) component.Finish();
        if (!isInScene) return component;
        component.Create();
        component.RefreshRunning();
        return component;
    }

    /// <summary>Destroys the object at once, with everything below it. If one of its handlers is running, it can still finish.</summary>
    public void Destroy()
    {
        if (HasEnded) return;
        Detach();
        FinishTree();
    }

    /// <summary>Destroys the object after this many scaled seconds, whether it is active or not.</summary>
    public void Destroy(float seconds) => World.Current.Root.StartRoutine(DestroyLater(seconds));

    public void DestroyChildren()
    {
        foreach (var child in children.ToArray().Reverse())
            if (child.Parent == this) child.Destroy();
    }

    /// <summary>The object's path from the top of the scene.</summary>
    public override string ToString() =>
        Parent is { Parent: not null } or { isInScene: false } or { HasEnded: true } ? $"{Parent}/{Name}" : Name;

    internal static SceneObject MakeRoot() => new("World") { isInScene = true, ActiveInHierarchy = true };

    internal void Forget(Component component) => components = [.. components.Where(other => other != component)];

    /// <summary>Called when a child was added, removed, moved, shown or hidden.</summary>
    private protected virtual void OnChildrenChanged() { }

    private protected virtual void OnParentChanged() { }

    /// <summary>Brings sizes and positions up to date.</summary>
    private protected virtual void Settle() { }

    void Detach()
    {
        if (Parent is not { } parent) return;
        parent.children.RemoveAt(parent.children.LastIndexOf(this));
        Parent = null;
        parent.OnChildrenChanged();
    }

    void EnterScene()
    {
        List<SceneElement> newcomers = [];
        Arrive(newcomers);
        // Components may need the layout as soon as they are created. Without components, the layout can wait: a list of plain rows is then
        // laid out once, not once for each row.
        if (newcomers.Exists(newcomer => newcomer is Component)) Settle();
        foreach (var newcomer in newcomers) newcomer.Create();
        foreach (var newcomer in newcomers) newcomer.RefreshRunning();
    }

    /// <summary>Lists children before their parents, so that a screen finds its parts ready.</summary>
    void Arrive(List<SceneElement> newcomers)
    {
        isInScene = true;
        ActiveInHierarchy = Active && Parent!.ActiveInHierarchy;
        foreach (var child in children) child.Arrive(newcomers);
        newcomers.Add(this);
        newcomers.AddRange(components);
    }

    void RefreshActivity()
    {
        var active = Active && !HasEnded && Parent is { ActiveInHierarchy: true };
        if (active == ActiveInHierarchy) return;
        ActiveInHierarchy = active;
        // Handlers may rearrange the children, or switch this object again, so the loop starts over when the list has changed.
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            child.RefreshActivity();
            if (i >= children.Count || children[i] != child) i = -1;
        }
        Refresh(this);
        foreach (var component in components) Refresh(component);
    }

    void Refresh(SceneElement element)
    {
        if (!ActiveInHierarchy) element.StopAllRoutines();
        element.RefreshRunning();
    }

    void FinishTree()
    {
        ActiveInHierarchy = false;
        Finish();
        foreach (var component in components) component.Finish();
        // Handlers may remove children, so the loop starts over when the list has changed. Ending a child twice does no harm.
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            child.FinishTree();
            if (i >= children.Count || children[i] != child) i = -1;
        }
    }

    IEnumerator<Wait> DestroyLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Destroy();
    }
}
