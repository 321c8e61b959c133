namespace Vorniks.Tests;

public sealed class KitTests : OnACanvas
{
    [Fact]
    public void A_closing_window_takes_no_second_tap_and_names_the_clips_that_ended()
    {
        List<string> heard = [];
        var window = new Window { AnimationComplete = heard.Add };
        var buy = window.Body.Add(new Button("STORE_BUY") { Pressed = () => heard.Add("bought") });
        buy.Pressed += window.Hide;
        Shown(window);

        game.Tap(buy);
        game.Tap(buy);
        game.Play(seconds: .5);

        Assert.Equal(["show_animation", "bought", "hide_animation"], heard);
    }

    [Fact]
    public void A_window_that_opens_by_itself_takes_no_click_that_was_on_its_way()
    {
        var presses = 0;
        var window = canvas.Add(new Window { OpensByItself = true });
        var answer = window.Body.Add(new Button("STORE_BUY") { Pressed = () => presses++ });
        game.Play(seconds: .6);
        game.Tap(answer);
        Assert.Equal(0, presses);
        game.Play(seconds: .8);
        game.Tap(answer);
        Assert.Equal(1, presses);
    }

    [Theory]
    [InlineData(2), InlineData(3), InlineData(4), InlineData(8)]
    public void A_window_that_opens_by_itself_hears_no_tap_before_they_have_paused(int tapsInASecond)
    {
        var presses = 0;
        var window = canvas.Add(new Window { OpensByItself = true });
        var answer = window.Body.Add(new Button("STORE_BUY") { Pressed = () => presses++ });
        for (var tap = 0; tap < 1.6 * tapsInASecond; tap++, game.Play(seconds: 1.0 / tapsInASecond)) game.Tap(answer);
        Assert.Equal(0, presses);

        game.Play(seconds: .7);
        game.Tap(answer);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void A_tab_shows_its_page_alone()
    {
        Widget first = new(), second = new();
        var tabs = Shown(new TabBar(new Tab("YES_TEXT") { Page = first }, new Tab("NO_TEXT") { Page = second }));
        Assert.Equal((true, false), (first.Active, second.Active));

        game.Tap("No");
        Assert.Equal((false, true, 1), (first.Active, second.Active, tabs.Chosen));
    }

    [Theory]
    [InlineData(100, 900)]
    [InlineData(1e300, 5)]
    [InlineData(5, double.PositiveInfinity)]
    public void A_counter_ends_on_the_exact_amount(double from, double to)
    {
        var counter = Shown(new CurrencyCounter(Theme.Coin) { Value = from });
        Assert.Equal(from, counter.Label.Value);

        counter.Value = to;
        game.Play(seconds: .5);
        Assert.Equal(to, counter.Label.Value);
    }

    [Fact]
    public void What_the_battle_sets_in_every_frame_makes_no_garbage_and_keeps_up()
    {
        var counter = new CurrencyCounter(Theme.Coin);
        var bar = new Bar { Trails = true };
        var guild = new SceneButton("hud/guilds");
        var (ability, buy) = (new RoundButton("hud/skills"), new Button("STORE_BUY") { Price = new(Theme.Coin) });
        Shown(new Column { Children = [counter, bar, guild, ability, buy] });
        var end = Clock.Now.AddHours(1);

        Frames();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.InRange(counter.Label.Value, counter.Value - 200, counter.Value);

        void Frames()
        {
            for (var i = 0; i < 300; i++)
            {
                buy.Price!.Value = counter.Value += 7;
                bar.Value = ability.Progress = i % 50 / 40f;
                buy.Interactable = buy.Price.Affordable = i % 20 < 10;
                guild.SetWaiting(end);
                guild.SetNotifications(i / 60);
                game.Step();
            }
        }
    }

    [Fact]
    public void A_button_that_cannot_be_paid_looks_so_and_still_takes_taps()
    {
        var taps = 0;
        var roll = Shown(new Button("BLESSING_ACTION_GET") { Price = new(Theme.Shard) { Value = 50 }, Pressed = () => taps++ });
        Assert.False(roll.Dimmed);
        roll.Price!.Affordable = false;
        game.Tap(roll);
        Assert.Equal((true, 1), (roll.Dimmed, taps));
        roll.Price.Affordable = true;
        Assert.False(roll.Dimmed);
    }

    [Fact]
    public void A_scene_button_counts_down_to_zero_and_hides_an_empty_badge()
    {
        var button = Shown(new SceneButton("hud/guilds"));
        button.SetWaiting(Clock.Now.AddHours(26));
        button.SetNotifications(3);
        Assert.Equal(["3", "26:00:00"], game.Labels.Select(label => label.ShownText));

        button.SetActive(Clock.Now.AddSeconds(-5));
        button.SetNotifications(0);
        Assert.Equal(["00:00:00"], game.Labels.Select(label => label.ShownText));
    }

    [Theory]
    [InlineData(Anchor.TopLeft)]
    [InlineData(Anchor.BottomRight)]
    public void A_tooltip_stays_on_the_screen_until_the_next_tap(Anchor corner)
    {
        var button = Shown(new IconButton("hud/info") { Anchor = corner });
        button.Pressed = () => Tooltip.Show(button, string.Concat(Enumerable.Repeat("Many words. ", 12)));
        game.Tap(button);
        game.Play(seconds: .5);
        var bounds = Scenes.Find<Tooltip>()!.WorldBounds;
        Assert.True(Camera.View.Contains(bounds.Min) && Camera.View.Contains(bounds.Max) && !bounds.Overlaps(button.WorldBounds));

        game.Tap(Vector2.Zero);
        Assert.Null(Scenes.Find<Tooltip>());
    }

    [Fact]
    public void A_tooltip_goes_when_its_target_is_scrolled_away()
    {
        var list = Shown(Ladder(rowHeight: 200));
        Tooltip.Show((Widget)list.Rows.Children[1], "Words");
        game.Play(seconds: .5);
        Assert.True(game.Sees("Words"));
        game.Send(InputEvent.Wheel(Vector2.Zero, -1));
        game.Play(seconds: .5);
        Assert.False(game.Sees("Words"));
    }

    [Fact]
    public void Dragging_the_knob_down_takes_a_list_to_its_end()
    {
        var list = Shown(Ladder(rowHeight: 200));
        var lane = list.WorldBounds.Right - .15f;
        game.Drag(new Vector2(lane, 2), new Vector2(lane, -3));
        Assert.Equal(list.Range, list.Distance);
    }

    [Theory]
    [InlineData(100, false)]
    [InlineData(101, true)]
    public void A_list_jumps_to_a_near_row_and_rides_to_a_far_one(float rowHeight, bool rides)
    {
        var list = Shown(Ladder(rowHeight));
        list.SetScrollFromToIndexes(2, 3);
        game.Play(seconds: 1);
        Assert.Equal((rides, !rides), (list.Distance < 3 * rowHeight, list.Scrolls));

        list.SetScrollFromToIndexes(99, -1);
        game.Step();
        Assert.Equal(!rides, list.Distance == list.Range);
        game.Play(seconds: 1.2);
        Assert.Equal((list.Range, true), (list.Distance, list.Scrolls));
    }

    [Fact]
    public void A_shake_stands_still_while_paused_and_leaves_the_stage_where_it_was_put()
    {
        var root = Templates.Instantiate<ContentRoot>();
        root.PlayShakeAnim();
        game.Step(3);
        root.Pause(true);
        root.Object.LocalPosition = new(0, 4);
        var paused = root.Object.Position;
        game.Play(seconds: 1);
        Assert.Equal(paused, root.Object.Position);
        Assert.NotEqual(new(0, 4), paused);

        root.Pause(false);
        game.Play(seconds: 1);
        Assert.Equal(new(0, 4), root.Object.Position);
    }

    static ScrollRectWithControl Ladder(float rowHeight) =>
        new()
        {
            Height = 500, Width = 800, Rows = { Gap = 0 },
            Content = [.. Enumerable.Range(0, 20).Select(_ => new Widget { Height = rowHeight })],
        };
}
