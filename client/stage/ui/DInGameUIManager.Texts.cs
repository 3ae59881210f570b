/*
 * Shows the short texts that float over the board, each kind from a pool of its own. InitUIPool
 * must run first; after that an Invoke method rents a text through Show and initialises it with an
 * action that returns it to its pool. The big match text and the combo widget work differently:
 * one instance of each is held in a property and reused while it is there.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

// The floating texts over the board.
public sealed partial class DInGameUIManager
{
    private const int ScoresReady = 6;

    private DObjectPool<DScoreUI> _scoreUIPool = null!;
    private DObjectPool<DDustyScoreUI> _dustyScoreUIPool = null!;
    private DObjectPool<DDustyBufferingScoreUI> _dustyBufferingScoreUIPool = null!;
    private DObjectPool<DBigMatchTextUI> _bigMatchUIPool = null!;
    private DObjectPool<DComboScoreUI> _comboScoreUIPool = null!;
    private DObjectPool<DBubbleBlockUsingUI> _bubbleBlockUsingUIPool = null!;
    private DObjectPool<DComboWidget> _comboUIPool = null!;
    private DObjectPool<DBubbleBlockCreationUI> _bubbleBlockCreationUIPool = null!;

    public DComboWidget? ComboWidget { get; private set; }
    public DBigMatchTextUI? BigMatchText { get; private set; }

    // Fills the pools in advance, so that the first texts of a stage cause no stutter.
    private void InitUIPool()
    {
        _scoreUIPool = Make<DScoreUI>(AssetManager.Score, ScoresReady);
        _dustyScoreUIPool = Make<DDustyScoreUI>(AssetManager.DustyScore);
        _dustyBufferingScoreUIPool = Make<DDustyBufferingScoreUI>(AssetManager.DustyBufferingScore);
        _bigMatchUIPool = Make<DBigMatchTextUI>(AssetManager.DustyBigMatchText);
        _comboScoreUIPool = Make<DComboScoreUI>(AssetManager.ComboScore);
        _bubbleBlockUsingUIPool = Make<DBubbleBlockUsingUI>(AssetManager.BubbleBlockUsingUI);
        _comboUIPool = Make<DComboWidget>(AssetManager.Combo);
        _bubbleBlockCreationUIPool = Make<DBubbleBlockCreationUI>(AssetManager.ComboBubbleBlockCreationEffect);
    }

    /// <summary>
    /// Rents the given number of objects and returns them all, so that they exist before they are
    /// needed. They are parented to this manager meanwhile.
    /// </summary>
    private DObjectPool<T> Make<T>(GameObject? template, int count = 1) where T : Component
    {
        var pool = new DObjectPool<T>(template!, null);
        // All are held until the last one is rented. Returning each at once would let the pool
        // hand out the same object again, and a count of 6 could end with a single object made.
        var made = new T[count];
        for (int i = 0; i < count; i++)
        {
            made[i] = pool.Rent();
            made[i].Transform.SetParent(Transform);
        }
        foreach (var one in made) pool.Return(one);
        return pool;
    }

    /// <summary>
    /// Parents the rented text to the given place, or to the common UI layer if there is none. The
    /// caller must still initialise it with a return action, because nothing here gives it back.
    /// </summary>
    private static T Show<T>(DObjectPool<T> pool, Transform? place = null) where T : Component
    {
        var shown = pool.Rent();
        shown.Transform.SetParent(place ?? AssetManager.InGameUI_300!.Transform);
        // Set after the parenting, so that neither the new parent nor an earlier use leaves the
        // text at another size.
        shown.Transform.LocalScale = Vector3.One;
        return shown;
    }

    public void InvokeScoreUI(int score, Transform target)
    {
        var shown = Show(_scoreUIPool);
        // The action captures this one text, so several scores can be on screen and each returns
        // itself.
        shown.Initialize(target, score, () => _scoreUIPool.Return(shown));
    }

    public void InvokeDustyScoreUI(int score, int matchWeight, Transform target, int? bufferingScore = null)
    {
        var shown = Show(_dustyScoreUIPool);
        // A null buffering score is passed on as it is, so the text itself has to handle its
        // absence.
        shown.Initialize(target, score, matchWeight, () => _dustyScoreUIPool.Return(shown), bufferingScore);
    }

    public void InvokeDustyBufferingScoreUI(int score, Transform target)
    {
        var shown = Show(_dustyBufferingScoreUIPool);
        shown.Initialize(target, score, () => _dustyBufferingScoreUIPool.Return(shown));
    }

    /// <summary>Combo scores always appear in the same place, so the target is ignored.</summary>
    public void InvokeComboScoreUI(int score, Transform? target)
    {
        var shown = Show(_comboScoreUIPool, ComboScorePlace);
        shown.Initialize(ComboScorePlace, score, () => _comboScoreUIPool.Return(shown));
    }

    public void InvokeBubbleBlockUsingUI(string bonusName, Transform target)
    {
        var shown = Show(_bubbleBlockUsingUIPool);
        shown.Initialize(target, bonusName, () => _bubbleBlockUsingUIPool.Return(shown));
    }

    public void InvokeComboBubbleBlockCreationUI(Transform target, string text)
    {
        var shown = Show(_bubbleBlockCreationUIPool);
        shown.Initialize(target, text, () => _bubbleBlockCreationUIPool.Return(shown));
    }

    /// <summary>There is one such text in a stage; a new one takes the old one's place.</summary>
    public void InvokeDustyBigMatchText(int amount, Transform target)
    {
        // Rented at the first call only and kept from then on. When it ends it is switched off
        // instead of returned, so it must be switched on again before each use.
        var shown = BigMatchText ??= _bigMatchUIPool.Rent();
        shown.Transform.SetParent(AssetManager.InGameUI_300!.Transform);
        shown.Transform.LocalScale = Vector3.One;
        shown.GameObject.SetActive(true);
        shown.Initialize(target, amount, () => shown.GameObject.SetActive(false));
    }

    /// <summary>
    /// Does nothing if no big match text has been shown yet.
    /// </summary>
    public void DeactiveBigMatchText() => BigMatchText?.GameObject.SetActive(false);

    /// <summary>Shows the current combo count.</summary>
    public void ActiveComboUI(DInGameController controller)
    {
        // The widget is rented and initialised only when none is held. With combos 3 and 4 in a
        // row, the second call just plays 4 on the same widget.
        if (ComboWidget == null)
        {
            ComboWidget = _comboUIPool.Rent();
            ComboWidget.Transform.SetParent(Transform);
            ComboWidget.Initialize(controller);
        }
        ComboWidget.Play(controller.FactorManager.GetCurrCombo());
    }

    public void InactiveComboUI()
    {
        if (ComboWidget == null) return;
        _comboUIPool.Return(ComboWidget);
        // Clearing the reference keeps the widget from being returned twice, and makes the next
        // combo rent and initialise one again.
        ComboWidget = null;
    }
}
