#pragma once

#include "bridges/IBilling.h"
#include "outside/KeptFile.h"
#include "outside/Servers.h"

// A shop in which nothing is paid. Else it keeps to what a real one does: a purchase is on disk before the game hears
// of it, and stays until the game consumes it.
class Shop : public IBilling, public Disposable {
public:
    explicit Shop(Servers& servers);

    // How the player leaves the dialog. What he pays later is paid from the next start on, and a crash ends the process
    // as soon as the purchase is on disk.
    enum DialogEnd { BUY, CANCEL, DECLINE, PAY_LATER, CRASH };

    // Tests say here what happens; with an end no dialog is shown.
    std::optional<DialogEnd> dialogEnd;
    std::vector<StoreProduct> products; // at first those of the file
    bool isSupported = true;
    bool answers = true;
    bool tellsPrices = true;
    bool consumes = true;

    bool supported() const override { return isSupported; }
    void start(const std::string& publicKey, Callback<const StoreResult&> answer) override;
    bool running() const override { return _running; }
    void loadProducts(const std::vector<std::string>& ids,
        Callback<const StoreResult&, const std::vector<StoreProduct>&> answer) override;
    void loadPurchases(Callback<const StoreResult&, const std::vector<StorePurchase>&> answer) override;
    void purchase(const std::string& productId, Callback<const StoreResult&, const StorePurchase&> answer) override;
    void consume(const std::string& purchaseId, Callback<const StoreResult&> answer) override;

private:
    using PurchaseAnswer = Callback<const StoreResult&, const StorePurchase&>;

    std::vector<StorePurchase> heldPurchases();
    void showDialog(const std::string& productId, const PurchaseAnswer& answer);
    void endPurchase(DialogEnd end, const std::string& productId, const PurchaseAnswer& answer);
    void checkPurchase(const FormFields& fields, Json& reply);

    template <class Function>
    void answerSoon(Function function);

    Servers& _servers;
    KeptFile _file{"shop"}; // all purchases by their ids, also the consumed ones
    bool _running = false;
};
