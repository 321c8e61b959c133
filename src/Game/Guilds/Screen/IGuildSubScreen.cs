namespace Vorniks;

/// <summary>One tab of the <see cref="GuildScreen"/>.</summary>
public abstract class IGuildSubScreen : Component
{
    protected GuildHeaderView? header;
    protected GuildScreen? parent;

    /// <summary>Called right after the tab has been created.</summary>
    public virtual void Bind(GuildScreen parent)
    {
        this.parent = parent;
        header?.Bind(parent);
    }

    public virtual void OnCloseButton() => parent?.OnCloseButton();

    /// <summary>The usual root of a tab's layout: the guild's header, and these parts below it.</summary>
    protected Column Page(params SceneObject[] content) => new()
    {
        Gap = Theme.Gap,
        Padding = (Theme.Padding, 28, Theme.Padding, Theme.Gap),
        Children = [header = new GuildHeaderView(), .. content],
    };
}
